import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { NameUtils } from '#framework/text/NameUtils';
import { DateUtils } from '#framework/time/DateUtils';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { bossSettings } from '#tables/boss/bossSettings';
import { COMPANION_SKILL } from '#tables/boss/MultiplayerCfg';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';
import { Fights } from '#ui/instance/Fights';
import { ElementEditer } from '#world/units/ElementEditer';
import { FightController } from '#world/units/FightController';
import { BossProxy } from './BossProxy';

const MAY_NOT_RETURN = 2651;
/** Id under which the alert remembers that the player does not want to be asked before leaving. */
const LEAVE_QUESTION = 2;

/**
 * Ids of two companions that help in the first fight against a shared boss, each with the number of cells by which it
 * starts above the hero.
 */
const companions = [
  [10000, 0],
  [10001, 4],
] as const;
/** Horizontal offset of the companions in cells, so that the boss is between them and the hero. */
const COMPANIONS_ASIDE = 5;
const COMPANIONS_COME_MS = 3000;

/** Fight against a shared boss. */
export class MultiBossFight implements Fight {
  readonly mapType = MapType.MULTI_BOSS;
  readonly hasChest = true;
  readonly delay = 500;
  readonly panels = [ScreenId.BOSS_DAMAGE_2, ScreenId.IN_FUBEN_REWARD];
  /** Rewards for the camp with the most damage. */
  readonly fubenRewards: readonly ItemVO[];
  bossIsDead = false;
  /** Number of the hero's deaths. */
  private fuhuoCount = 0;

  constructor(readonly bossID: number) {
    const { camp = [] } = $DD.Multiplayer[bossID] ?? {};
    const rewards = singleton(GoodsConfigParse).getItemsByArr(camp);
    this.fubenRewards = rewards.filter((item) => item !== undefined);
  }

  begin(): void {
    toggle(ScreenId.BOSS_FACE, 1);
    const fights = singleton(Fights);
    fights.showPanel(ScreenId.BOSS_DAMAGE_2, this);
    fights.showPanel(ScreenId.IN_FUBEN_REWARD, this, '第一阵营可获得奖励', 'zhenying');
    this.tick();
    if (singleton(BossProxy).isFirstMultiBoss) this.callCompanions();
  }

  tick(): void {
    getProxySync(ServiceId.BOSS)?.multiBossRoleDamage_C2S();
  }

  end(): void {
    Global.clearCallLater(this.createRobot, this);
    for (const [id] of companions) singleton(FightController).removeEntity(id);
  }

  exit(): void {
    if (this.bossIsDead) {
      this.leave();
      return;
    }
    const question = CodeUtil.getMsg(MAY_NOT_RETURN, bossSettings.coolingMs / 1000);
    singleton(Fights).askInFight(question, () => this.leave(), { alertDefine: LEAVE_QUESTION });
  }

  private leave(): void {
    if (!this.bossIsDead) {
      singleton(BossProxy).coolingTime[this.bossID] = DateUtils.serverTime + bossSettings.coolingMs;
    }
    getProxySync(ServiceId.BOSS)?.multiBossExit_C2S();
  }

  /** Returns the time until the hero revives, which increases with each death, and the price of reviving at once. */
  offerRevival(): { revivecd: number; cost: number } | undefined {
    const boss = $DD.Multiplayer[this.bossID];
    if (!boss) return undefined;
    const [seconds = 0, more = 0] = boss.revivecd.map(Number);
    return { revivecd: seconds + more * this.fuhuoCount++, cost: boss.cost };
  }

  revive(yb: boolean): void {
    getProxySync(ServiceId.BOSS)?.multiBossRoleRevive_C2S(yb);
  }

  // ---- companions in the hero's first fight

  private callCompanions(): void {
    resources.getResAsync('namelib', (library) => library && NameUtils.setNameLib(library));
    Global.callLater(this.createRobot, COMPANIONS_COME_MS, this);
  }

  private createRobot(): void {
    const [x, y] = Core.currentMap!.birthPoint!;
    const names = new NameUtils();
    const robots = companions.map(([id, above]) => ({
      id,
      name: names.getName(1) ?? '',
      gender: 1,
      job: '1',
      level: 10,
      curHp: 1000,
      maxHp: 1000,
      pos: { x: x + COMPANIONS_ASIDE, y: y - above },
      skills: [{ skillType: COMPANION_SKILL, level: 1 }],
    }));
    singleton(ElementEditer).createTeamRobotPlayer(robots);
  }
}
