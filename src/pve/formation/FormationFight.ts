import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, mediatorExec, off, on, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import type { EntryDTO5 } from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import type { ItemVO } from '#tables/items/ItemVO';
import { MapType } from '#tables/map/MapType';
import { confirm } from '#ui/alert/confirm';
import type { InstanceController } from '#ui/instance/InstanceController';
import { showOverlay, showResult, whenMapIsLeft } from '#ui/instance/instanceScreens';
import { MapManager } from '#world/map/MapManager';
import { ChallengePageId, isOpen } from '../challenge/ChallengePage';

/** What is known of the kill formation, and the fight in it. */
export class FormationFight implements InstanceController {
  wanshazhenCount = 0;
  wanshazhenRank = 0;
  wanshazhenScore = 0;
  /** The run is settled, so that nothing is lost by leaving. */
  wanshazhenIsOver = false;
  wanshazhenOverTimer = 0;
  wanshazhenBoci = 0;
  rankList: readonly EntryDTO5[] = [];
  /** What the fight brings, as the panel beside it shows. */
  fubenRewards: readonly ItemVO[] = [];

  exit(): void {
    if (MapManager.mapType !== MapType.KILL_FORMATION) return;
    if (this.wanshazhenIsOver) getProxySync(ServiceId.WANSHAZHEN)?.killFormationExit_C2S();
    else askToSettle(() => getProxySync(ServiceId.WANSHAZHEN)?.killFormationResult_C2S());
  }

  enterWanshazhen(): void {
    toggle(ScreenId.IN_WANSHAZHEN, 1);
    showOverlay(this);
    mediatorExec(ScreenId.IN_FUBEN_REWARD, false, 'showData', true, this, '', '', '第1波', false);
  }

  addDeathEvent(): void {
    on(Events.HERO_DIED, this.checkIsShowFail, this);
    whenMapIsLeft(this.clearDeathEvent);
  }

  /** Also when the line was cut. */
  readonly clearDeathEvent = (): void => {
    off(Events.HERO_DIED, this.checkIsShowFail, this);
    for (const id of [ScreenId.IN_WANSHAZHEN, ScreenId.IN_FUBEN_REWARD]) toggle(id, -1);
  };

  /** Who falls at once has won nothing, and the server says no word about it. */
  checkIsShowFail(): void {
    if (this.wanshazhenBoci > 1) return;
    this.wanshazhenIsOver = true;
    showResult(false, this);
  }

  /** With what the hero's VIP level adds. */
  get wanshazhenTries(): number {
    const more = $DD.VIP[Core.hero!.vipLevel]?.killFormationCount ?? 0;
    return ($DD.KillFormation[1]?.count ?? 0) + more;
  }

  get wanshazhenTriesLeft(): number {
    return this.wanshazhenTries - this.wanshazhenCount;
  }

  getWanshazhenSteak(): boolean {
    return isOpen(ChallengePageId.FORMATION) && this.wanshazhenTriesLeft > 0;
  }
}

/** Before a fight is left that has already brought something. */
export const askToSettle = (leave: () => void): void =>
  confirm('退出后将自动结算奖励，是否立即退出?', leave);
