import type { Button } from '#engine/ui/Button';
import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { isMainScreenFree } from '#world/overlayQueue';
import { AniRender } from '#world/render/AniRender';
import { clearUIAvatar, createUIAvatar, type Showcase } from '../showcase/createUIAvatar';

/** Id of the setting with the first task at which the offer appears. */
const FIRST_TASK = 141;
const OFFER = 10_001;
/**
 * Value of `closeType` in the table if the banner closes after some seconds. Otherwise it closes at a certain main
 * task.
 */
const Close = { BY_TIME: 2 } as const;
const DONE = 2;
const FIGURE = [154, 92, 0.34];

/** Banner beside the button of the first top-up (the player's first payment), with its rewards. */
export class FirstChargeOffer {
  /** Whether the player has closed the banner or has no use for it. */
  isClose = false;
  private isShown = false;
  /** Whether the banner has been visible for its full time. It appears only once a session. */
  private isSeen = false;
  private secondsLeft = 0;
  private glow = 0;
  private readonly showcase: Showcase = {};

  constructor(
    private readonly skin: Live<'mainui', 'FirstChange'>,
    private readonly button: Button,
  ) {
    skin.visible = false;
    skin.m_btn_close.onClick(this.close, this);
  }

  close(): void {
    this.isClose = true;
    this.skin.visible = false;
  }

  /** Updates the banner after each change of the main task. */
  taskChanged(): void {
    if (Core.firstChargeState !== 0) return;
    const task = upperLayers.getMainTask();
    if (task?.id === firstTask() && task.state === DONE) this.show(true);
    else if (isTooEarly() || isOver()) this.show(false);
  }

  /** Updates the banner after its button was locked or unlocked. */
  refresh(): void {
    const isReviewed = Core.wxgameVersion === Core.wxgameReviewVersion;
    const { iswx, isqq, isWxIOS } = platformFlags();
    if (isWxIOS || ((iswx || isqq) && isReviewed)) {
      this.button.visible = false;
      this.close();
    } else if (Core.firstChargeState !== 0) this.close();
    else this.show(upperLayers.checkModuleOpenByPanelID(ScreenId.FIRST_CHARGE));
  }

  show(show: boolean): void {
    const isMeant = show && !this.isSeen && !isTooEarly() && !isOver();
    if (isMeant === this.isShown) return;
    this.isShown = isMeant;
    this.skin.visible = isMeant && !this.isClose;
    AniRender.recycleByGuid(this.glow);
    clearUIAvatar(this.showcase);
    Global.clearCallLater(this.countDown, this);
    if (isMeant) this.showFigure();
  }

  /** Counts down. The time stops while a page covers the banner or a fight hides it. */
  private countDown(): void {
    if (isMainScreenFree()) this.secondsLeft--;
    if (this.secondsLeft > 0) {
      Global.callLater(this.countDown, 1000, this);
      return;
    }
    this.isSeen = true;
    this.show(false);
  }

  private showFigure(): void {
    const { button, skin } = this;
    const offer = $DD.FirstCharge[OFFER];
    skin.m_load.url = getResUrl('p/firstcharge/minibg.png');
    const place = { parent: button.display, x: button.width / 2, y: 28, scale: 1.2 };
    const glow = AniRender.getAni('activeopening', { ...place, play: true, loop: -1 });
    // The light is drawn behind the button's picture and text.
    if (glow) button.display.addChildAt(glow.display, 0);
    this.glow = glow?.guid ?? 0;
    if (!offer) return;
    createUIAvatar(offer.type, offer.uri, FIGURE, skin.display, 'firstcharge', this.showcase);
    if (offer.closeType !== Close.BY_TIME) return;
    this.secondsLeft = offer.closeValue;
    Global.callLater(this.countDown, 1000, this);
  }
}

const firstTask = (): number => Number.parseInt(ConfigDB.getValue(FIRST_TASK) ?? '', 10) || 0;

function isTooEarly(): boolean {
  const { id = 0, state = 0 } = upperLayers.getMainTask() ?? {};
  return id < firstTask() || (id === firstTask() && state < DONE);
}

function isOver(): boolean {
  const offer = $DD.FirstCharge[OFFER];
  const task = upperLayers.getMainTask()?.id ?? 0;
  return offer !== undefined && offer.closeType !== Close.BY_TIME && task > offer.closeValue;
}
