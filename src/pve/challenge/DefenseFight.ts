import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import { askToSettle } from '#ui/instance/askToSettle';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import { PartyFight } from './PartyFight';

const FACE_DELAY_MS = 500;

/** Fight in which the party defends a unit against waves of monsters. */
export class DefenseFight extends PartyFight {
  readonly mapType = MapType.DEFENSE;
  /**
   * Name of the picture with the title of the result. The title is neutral, because the defended unit always dies in
   * the end.
   */
  readonly verdict = 'defended';

  constructor() {
    super($DD.Guard[1]);
  }

  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  begin(): void {
    const wave = $DD.Guardmonster[Math.max(this.party.curBoci, 1)];
    this.showPanels(wave?.reward, '守护波数每增加一关，奖励随之递增。', 'leiji');
    this.showLongzhuHp();
  }

  end(): void {
    Global.clearCallLater(this.showBossFace, this);
  }

  exit(byButton?: 1): void {
    const leave = () => getProxySync(ServiceId.CHALLENGE_FUBEN)?.defenseFubenExit_C2S();
    const hasStoodAWave = this.party.curBoci > 1;
    if (byButton && hasStoodAWave) askToSettle(leave);
    else leave();
  }

  askForDamage(): void {
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.defenseFubenRoleDamage_C2S();
  }

  protected reviveUnit(guid: number, yb: boolean): void {
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.defenseFubenRoleRevive_C2S({ guid, yb });
  }

  /**
   * Finds the unit that the party defends. It may appear before or after the beginning of the fight. Until then, the
   * heroes wait.
   */
  @d_interest(Events.MONSTERS_ENTERED)
  protected showLongzhuHp(): void {
    const [defended] = singleton(FightController).getDomain(Domain.HUMAN_MONSTER).keys();
    if (defended === undefined || defended === this.party.longzhuID) return;
    this.party.longzhuID = defended;
    Global.callLater(this.showBossFace, FACE_DELAY_MS, this);
  }

  private showBossFace(): void {
    toggle(ScreenId.BOSS_FACE, 1);
  }
}
