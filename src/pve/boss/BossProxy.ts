import type { GameEvent } from '#engine/EventDispatcher';
import { resources } from '#engine/resources';
import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, mediatorExec, off, on, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  BuffDTO,
  EntryDTO5,
  EntryDTO6,
  HpDTO,
  ItemDTO,
} from '#framework/net/messages.generated';
import { NameUtils } from '#framework/text/NameUtils';
import { DateUtils } from '#framework/time/DateUtils';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showServerTips } from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { BossDB } from '#tables/boss/BossDB';
import { bossSettings } from '#tables/boss/bossSettings';
import { COMPANION_SKILL, type MultiplayerCfg } from '#tables/boss/MultiplayerCfg';
import type { PersonalBOSSCfg } from '#tables/boss/PersonalBOSSCfg';
import type { VipBossCfg } from '#tables/boss/VipBossCfg';
import { $DD } from '#tables/DD';
import { isReached } from '#tables/isReached';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { MapType } from '#tables/map/MapType';
import { confirm } from '#ui/alert/confirm';
import { showOverlay, showResult, whenMapIsLeft } from '#ui/instance/instanceScreens';
import { showRevivePanel } from '#world/combat/revive';
import { MapManager } from '#world/map/MapManager';
import { ElementEditer } from '#world/units/ElementEditer';
import { FightController } from '#world/units/FightController';
import { furyOf, passedMarks } from './fury';
import { WorldBossFight } from './WorldBossFight';

const Text = { MAY_NOT_RETURN: 2651, SHIELD_RISES: 2654 } as const;
/** The player may have the question before leaving a shared boss answered for good. */
const LEAVE_QUESTION = 2;

/** Of the bosses that the hero is strong enough for, the highest ones are worth a red dot. */
const WORTH_A_DOT = 3;
/** Two companions help a new hero with its first shared boss: their ids, and how far above the hero they begin. */
const companions = [
  [10000, 0],
  [10001, 5],
] as const;
/** They come from the other side, so that the boss is seen between them and the hero. */
const COMPANIONS_ASIDE = 6;
const COMPANIONS_COME_MS = 3000;

/** What is known of the bosses, and the fights with them. */
export class BossProxy extends WorldBossFight {
  // ---- personal bosses

  /** How often the hero has beaten each of them today. */
  readonly personalBossInfos: Partial<Record<number, number>> = {};
  passedIds: readonly number[] = [];
  /** Whom the hero has gone to last. */
  personalBossID = 0;
  /** The marks in its hit points that the boss has come down to. */
  personalBossBloodData: string[] = [];

  // ---- multi-player bosses

  times = 0;
  /** When the next try comes back; 0 while none is to come. */
  recoveryTime = 0;
  /** How many tries have come back today, and how many may. */
  replyCount = 0;
  maxCount = 0;
  /** The hero has never fought one. */
  isFirstMultiBoss = false;
  /** `value` is the time when the boss comes again, 0 while it lives; `value2` the camp that has beaten it last. */
  readonly multiBossInfos: Partial<Record<number, EntryDTO5>> = {};
  /** The one that is chosen or fought. */
  multiBossID = 0;
  /** Until when the hero may not go back to a boss that it has left. */
  readonly coolingTime: Partial<Record<number, number>> = {};
  bossIsDead = false;
  /** How often the hero has fallen in this fight. */
  fuhuoCount = 0;
  /** To whom the boss belongs. */
  belongID = 0;
  belongName = '';
  belongCamp = '';
  /** Until when the camp cannot be called again, by boss. */
  readonly zhaohuanTimer: Partial<Record<number, number>> = {};
  /** The main screen says that a boss waits. */
  isShowBossTips = false;
  nameLib: NameUtils | undefined;

  // ---- shared bosses

  /** Who has done how much damage, also by camp. */
  playerList: readonly EntryDTO5[] = [];
  damageList: readonly EntryDTO6[] = [];
  /** What the first camp gets. */
  fubenRewards: readonly ItemVO[] = [];

  // ---- VIP bosses

  vipBossID = 0;
  /** How many of them the hero has beaten today. */
  vipBossTimes = 0;

  init(): void {
    timerUtil.add(1000, this.tick, this);
  }

  // ---- the fight

  enterScene(isShared = false): void {
    toggle(ScreenId.BOSS_FACE, 1);
    showOverlay(this);
    if (isShared) this.showShares();
    on(Events.UNIT_HP_CHANGED, this.updateHp, this);
    on(Events.BUFFS_ADDED, this.podun, this);
    on(Events.BUFFS_REMOVED, this.hidePodun, this);
    whenMapIsLeft(this.leaveScene);
  }

  /** Who does how much, and what that brings. */
  private showShares(): void {
    const { camp = [] } = $DD.Multiplayer[this.multiBossID] ?? {};
    const rewards = singleton(GoodsConfigParse).getItemsByArr(camp);
    this.fubenRewards = rewards.filter((item) => item !== undefined);
    mediatorExec(ScreenId.BOSS_DAMAGE_2, false, 'showData', true, this);
    const description = '第一阵营可获得奖励';
    mediatorExec(ScreenId.IN_FUBEN_REWARD, false, 'showData', true, this, description, 'zhenying');
    if (MapManager.mapType !== MapType.MULTI_BOSS) return;
    this.addMultiBossTick();
    if (this.isFirstMultiBoss) this.callCompanions();
  }

  /** Also when the line was cut. */
  readonly leaveScene = (): void => {
    off(Events.UNIT_HP_CHANGED, this.updateHp, this);
    off(Events.BUFFS_ADDED, this.podun, this);
    off(Events.BUFFS_REMOVED, this.hidePodun, this);
    this.removeWorldBossTick();
    this.removeRobot();
    for (const id of [ScreenId.QTE, ScreenId.BOSS_DAMAGE_2, ScreenId.IN_FUBEN_REWARD]) {
      toggle(id, -1);
    }
  };

  showResult(isWin = false, items: readonly ItemDTO[] = []): void {
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(items);
    showResult(isWin, this, rewards);
    toggle(ScreenId.QTE, -1);
  }

  override exit(): void {
    const { mapType } = MapManager;
    if (mapType === MapType.PERSONAL_BOSS) getProxySync(ServiceId.BOSS)?.personalBossExit_C2S();
    else if (mapType === MapType.VIP_BOSS) getProxySync(ServiceId.VIP)?.vipBossExit_C2S();
    else if (mapType !== MapType.MULTI_BOSS) super.exit();
    else if (this.bossIsDead) this.leave();
    else this.askToLeave();
  }

  private askToLeave(): void {
    const question = CodeUtil.getMsg(Text.MAY_NOT_RETURN, bossSettings.coolingMs / 1000);
    confirm(question, () => this.leave(), { alertDefine: LEAVE_QUESTION });
  }

  leave(): void {
    if (!this.bossIsDead) {
      this.coolingTime[this.multiBossID] = DateUtils.serverTime + bossSettings.coolingMs;
    }
    getProxySync(ServiceId.BOSS)?.multiBossExit_C2S();
  }

  override revive(yb: boolean): void {
    if (MapManager.mapType !== MapType.MULTI_BOSS) super.revive(yb);
    else getProxySync(ServiceId.BOSS)?.multiBossRoleRevive_C2S(yb);
  }

  /** Each time it takes longer to get up. */
  override offerRevive(): void {
    if (MapManager.mapType === MapType.WORLD_BOSS) {
      super.offerRevive();
      return;
    }
    const { revivecd, cost } = $DD.Multiplayer[this.multiBossID]!;
    const [seconds = 0, more = 0] = revivecd.map(Number);
    showRevivePanel(this, ScreenId.REVIVE_2, seconds, cost, more, this.fuhuoCount++);
  }

  // ---- the boss's fury and its shield

  private get foughtBoss(): PersonalBOSSCfg | VipBossCfg | undefined {
    const { mapType } = MapManager;
    if (mapType === MapType.PERSONAL_BOSS) return $DD.PersonalBOSS[this.personalBossID];
    return mapType === MapType.VIP_BOSS ? $DD.VipBoss[this.vipBossID] : undefined;
  }

  updateHp({ data: { guid, curHp } }: GameEvent<HpDTO>): void {
    const marks = this.foughtBoss?.blood;
    const boss = singleton(FightController).getEntity(guid)?.monsterCfg;
    if (!marks || !boss) return;
    if (curHp <= 0) {
      toggle(ScreenId.QTE, -1);
      return;
    }
    const ratio = curHp / boss.hp;
    const passed = new Set([...this.personalBossBloodData, ...passedMarks(marks, ratio)]);
    this.personalBossBloodData = [...passed];
    const fury = furyOf(marks, passed.size, ratio);
    mediatorExec(ScreenId.BOSS_FACE, false, 'updateNuqi', false, fury);
  }

  podun({ data: buffs }: GameEvent<readonly BuffDTO[]>): void {
    if (!this.hasShield(buffs)) return;
    showServerTips(Text.SHIELD_RISES);
    toggle(ScreenId.QTE, 1);
  }

  hidePodun({ data: buffs }: GameEvent<readonly BuffDTO[]>): void {
    if (this.hasShield(buffs)) toggle(ScreenId.QTE, -1);
  }

  private hasShield(buffs: readonly BuffDTO[]): boolean {
    const shield = this.foughtBoss?.shield;
    return shield !== undefined && buffs.some(({ templateId }) => templateId === Number(shield));
  }

  // ---- shared bosses

  getBossDamge(): void {
    getProxySync(ServiceId.BOSS)?.multiBossRoleDamage_C2S();
  }

  addMultiBossTick(): void {
    this.getBossDamge();
    timerUtil.add(1000, this.getBossDamge, this);
  }

  removeWorldBossTick(): void {
    timerUtil.remove(1000, this.getBossDamge, this);
  }

  private callCompanions(): void {
    resources.getResAsync('namelib', (library) => library && NameUtils.setNameLib(library));
    this.nameLib = new NameUtils();
    Global.callLater(this.createRobot, COMPANIONS_COME_MS, this);
  }

  createRobot(): void {
    const [x, y] = Core.currentMap!.birthPoint!;
    const robots = companions.map(([id, above]) => ({
      id,
      name: this.nameLib?.getName(1) ?? '',
      gender: 1,
      job: '1',
      level: 10,
      curHp: 1000,
      maxHp: 1000,
      pos: { x: x - COMPANIONS_ASIDE, y: y - above },
      skills: [{ skillType: COMPANION_SKILL, level: 1 }],
    }));
    singleton(ElementEditer).createTeamRobotPlayer(robots);
  }

  removeRobot(): void {
    Global.clearCallLater(this.createRobot, this);
    for (const [id] of companions) singleton(FightController).removeEntity(id);
  }

  /** Bosses and tries come back while the player does something else. */
  tick(): void {
    const now = DateUtils.serverTime;
    const { recoveryTime, maxCount, replyCount } = this;
    if (recoveryTime > 0 && now >= recoveryTime && maxCount > replyCount) {
      getProxySync(ServiceId.BOSS)?.multiBossGetInfo_C2S();
    }
    let isAnyAlive = false;
    for (const id in this.multiBossInfos) {
      const info = this.multiBossInfos[id]!;
      if ((info.value ?? 0) > now) continue;
      info.value = 0;
      isAnyAlive = true;
    }
    if (isAnyAlive) this.getMultiBossSteak();
  }

  // ---- red dots

  personalTriesLeft({ id, times }: PersonalBOSSCfg): number {
    return times - (this.personalBossInfos[id] ?? 0);
  }

  getPersonalBossSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.BOSS)) return false;
    return singleton(BossDB)
      .personalBossList.filter((boss) => isReached(boss.lv, boss.rebirth))
      .slice(-WORTH_A_DOT)
      .some((boss) => this.personalTriesLeft(boss) > 0);
  }

  /** Also says on the main screen that one of them waits. */
  getMultiBossSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.BOSS, 1)) return false;
    let highest: MultiplayerCfg | undefined;
    let isDue = false;
    for (const id in this.multiBossInfos) {
      const boss = $DD.Multiplayer[id];
      if (!boss || !isReached(boss.level, boss.rebirth)) continue;
      highest = boss;
      isDue ||= this.isAlive(boss.id) && this.times > 0;
    }
    const waits = highest !== undefined && this.isAlive(highest.id) && this.times > 0;
    this.isShowBossTips = waits && !this.isFirstMultiBoss;
    const rebirth = this.isShowBossTips ? highest!.rebirth : 0;
    dispatch(Events.MULTI_BOSS_TIP_CHANGED, [this.isShowBossTips, rebirth]);
    return isDue;
  }

  private isAlive(id: number): boolean {
    return (this.multiBossInfos[id]?.value ?? 0) <= 0;
  }

  getVipBossSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.BOSS, 3)) return false;
    if (this.vipBossTimes >= bossSettings.vipTries) return false;
    return singleton(BossDB).vipBossList.some(({ vipLevel }) => Core.hero!.vipLevel >= vipLevel);
  }
}
