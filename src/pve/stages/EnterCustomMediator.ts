import { ticker } from '#engine/time/ticker';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { MapType } from '#tables/map/MapType';
import { GuideModel } from '#ui/guide/GuideModel';
import { MapManager } from '#world/map/MapManager';
import { isViewCovered } from '#world/overlayQueue';
import { ChallengeFubenProxy } from '../challenge/ChallengeFubenProxy';
import { TaskProxy } from '../tasks/TaskProxy';

const SECONDS = 3;
/** Seconds for which another open screen or the tutorial's arrow can hold up the countdown. */
const MAX_HELD_SECONDS = 10;
/** Milliseconds without a touch after which stages continue automatically */
const CALM_MS = 8000;

/**
 * Countdown after which the hero enters the next stage, unless the player closes it. It pauses for some seconds while
 * another screen is open, the tutorial shows something or the field is not visible yet, and as long as the hero's party
 * is gathering. If stages continue automatically, each touch of the player restarts it.
 */
export class EnterCustomMediator extends screen('mainui', 'EnterCustom') {
  private seconds = SECONDS;
  private heldSeconds = 0;

  override awake(): void {
    this.restart();
  }

  private restart(): void {
    this.seconds = SECONDS;
    this.heldSeconds = 0;
    this.skin.m_txt_txt.text = String(SECONDS);
    this.giveWay();
  }

  @d_interest(Events.MODULE_OPENED)
  @d_interest(Events.MODULE_CLOSED)
  protected giveWay(): void {
    const isHeldUp = isViewCovered() || singleton(GuideModel).isLeading;
    this.skin.visible = MapManager.mapType === MapType.FIELD && !isHeldUp && !isPlayerBusy();
  }

  override eachSecond(): void {
    this.giveWay();
    if (singleton(ChallengeFubenProxy).isGathering) return;
    if (isPlayerBusy()) {
      this.restart();
      return;
    }
    if (!this.skin.visible && this.heldSeconds++ < MAX_HELD_SECONDS) return;
    this.seconds--;
    this.skin.m_txt_txt.text = String(this.seconds);
    if (this.seconds > 0) return;
    const road = singleton(TaskProxy);
    if (road.nextGuanka) road.startGuanka(road.nextGuanka.id);
    this.close();
  }

  /** Closes the countdown when the hero has entered a stage. */
  @d_interest(Events.MAP_ENTERED)
  protected mapEntered(): void {
    if (MapManager.mapType === MapType.STAGE) this.close();
  }
}

/**
 * Returns whether the next stage would interrupt the player, who has touched the screen a moment ago. The tap that made
 * stages continue automatically does not count.
 */
function isPlayerBusy(): boolean {
  const { lastTouch } = resizeMgr.stage;
  const { autoSince = Number.POSITIVE_INFINITY } = singleton(TaskProxy);
  return lastTouch > autoSince && ticker.now < lastTouch + CALM_MS;
}
