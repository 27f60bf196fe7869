import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';
import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { holdGainTips, removeGainTips } from '#framework/tips/SystemTips';
import type { ItemVO } from '#tables/items/ItemVO';
import { flyHome } from '../items/flyingGains';
import { updateItemSlot } from '../items/itemSlots';
import { popIn } from '../popIn';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.GET_REWARDS]: GetRewardsMediator;
  }
}

const MOST = 4;
const WIPE_MS = 300;
const REST_MS = 500;
const FADE_MS = 300;
/** Pixels by which an item may extend above and below the strip while it appears. */
const OVERSHOOT = 20;

/** Strip with the hero's new items, a few at a time. */
export class GetRewardsMediator extends screen('getrewards', 'GetRewards') {
  private readonly waiting: ItemVO[] = [];
  private batch: ItemVO[] = [];
  private isPlaying = false;
  /** Visible share of the strip, and its opacity. */
  private readonly look = { share: 0, alpha: 1 };
  private readonly clip = { x: 0, y: -OVERSHOOT, width: 0, height: 0 };

  override afterAllReady(): void {
    this.skin.m_list.itemRenderer = (index, slot) => updateItemSlot(this.batch[index], slot);
  }

  /** Shows new items. Items that arrive while the strip is visible are shown after them. */
  setData(items: ItemVO | readonly ItemVO[]): void {
    this.waiting.push(...[items].flat());
    if (!this.isPlaying && this.view.stage) this.playNext();
  }

  override awake(): void {
    holdGainTips(this, true);
  }

  /** Closes the strip. Waiting items are shown together with the next ones. */
  override sleep(): void {
    holdGainTips(this, false);
    Global.removeTweens(this.look);
    for (const slot of this.skin.m_list.children) Global.removeTweens(slot);
    this.isPlaying = false;
  }

  private playNext(): void {
    this.isPlaying = this.waiting.length > 0;
    if (!this.isPlaying) {
      this.close();
      return;
    }
    removeGainTips();
    this.batch = this.waiting.splice(0, MOST);
    this.skin.m_list.count = this.batch.length;
    Object.assign(this.look, { share: 0, alpha: 1 });
    this.draw();
    popIn(this.skin.m_list.children);
    Global.getTween(this.look, { onStep: () => this.draw() })
      .to({ share: 1 }, WIPE_MS)
      .call(this.rest, this);
  }

  /**
   * Shows the whole strip for a while, and then the next items. The time counts from the first frame with the whole
   * strip. Otherwise, a slow phone could skip items, because it needs long for the frame in which the strip appears.
   */
  private rest(): void {
    Global.getTween(this.look, { onStep: () => this.draw() })
      .wait(REST_MS)
      .call(this.sendOff, this)
      .to({ alpha: 0 }, FADE_MS)
      .call(this.playNext, this);
  }

  private sendOff(): void {
    for (const [index, item] of this.batch.entries()) {
      flyHome(item, this.skin.m_list.children[index]!);
    }
  }

  /**
   * Draws the strip while it opens: its contents are cut off at the right until there is room for them, and the light
   * behind them fades in.
   */
  private draw(): void {
    const { skin, look } = this;
    skin.alpha = look.alpha;
    skin.m_halo.alpha = look.share;
    this.wipe(skin.m_plate);
    this.wipe(skin.m_caption);
    this.wipe(skin.m_list);
  }

  private wipe({ display, x, height }: UIObject): void {
    const { skin, look, clip } = this;
    clip.width = Math.max(0, skin.width * look.share - x);
    clip.height = height + 2 * OVERSHOOT;
    display.mask = clip;
  }
}
