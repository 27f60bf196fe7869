/*
 * Opens single screens with contents to look at, each under the id of its screen. The table is
 * merged with those of social.ts and events.ts in page.ts, where walk.open awaits the matching
 * function, or simply toggles a screen that has none. A function either fills a shared model and
 * then toggles the screen, or hands values to a method of its mediator. Many switch the state of
 * Panel first, and walk.close returns it to FIELD. Items come from what the player owns, so
 * walk.begin has to fill the bag before.
 */
import { UIObject } from '#engine/ui/UIObject';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, mediatorCall, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { isShown } from '#framework/modules/isShown';
import { Panel } from '#framework/modules/Panel';
import { showBianqian } from '#framework/modules/popups';
import { DateUtils } from '#framework/time/DateUtils';
import { GodRuneModel } from '#growth/godrune/GodRuneModel';
import { BossProxy } from '#pve/boss/BossProxy';
import { MultiBossFight } from '#pve/boss/MultiBossFight';
import { ChallengeFubenProxy } from '#pve/challenge/ChallengeFubenProxy';
import { DefenseFight } from '#pve/challenge/DefenseFight';
import { FormationModel } from '#pve/formation/FormationModel';
import { FubenPalaceModel } from '#pve/palace/FubenPalaceModel';
import { $DD } from '#tables/DD';
import { EncounterKind } from '#tables/dungeon/EncounterKind';
import { EquVO } from '#tables/equipment/EquVO';
import { getResUrl } from '#tables/getResUrl';
import type { ItemVO } from '#tables/items/ItemVO';
import { BoxCondition, UseKind } from '#tables/items/UseKind';
import { MapType } from '#tables/map/MapType';
import { type MonsterCfg, MonsterType } from '#tables/map/MonsterCfg';
import type { FunctionOpenCfg } from '#tables/screens/FunctionOpenCfg';
import { showAlert } from '#ui/alert/alert';
import { BagProxy } from '#ui/bag/BagProxy';
import type { Fight } from '#ui/instance/Fight';
import { openItemTips } from '#ui/items/openItemTips';
import type { ImageTipMediator } from '#ui/popups/ImageTipMediator';
import type { LabaMediator } from '#ui/popups/LabaMediator';
import type { RewardItemMediator } from '#ui/popups/RewardItemMediator';
import type { ShuxingInfoMediator } from '#ui/popups/ShuxingInfoMediator';
import type { VipTipMediator } from '#ui/popups/VipTipMediator';
import type { DialogueMediator2 } from '#ui/story/DialogueMediator2';
import { ModuleStateVO } from '#ui/unlocking/ModuleStateVO';
import { SkillVO } from '#world/combat/SkillVO';
import { MapManager } from '#world/map/MapManager';
import { ControlState } from '#world/units/control/UnitEntity';
import { upperFeatures } from '#world/upperFeatures';
import { order } from '../order';
import { waitFor } from '../waitFor';
import { firstOf, give, owned, party, type Values } from './values';

/**
 * Takes the first owned item whose table row has this type. The exclamation mark only satisfies
 * the type checker: if none is owned, the result is undefined and the caller fails as soon as it
 * reads a field.
 */
const ownedOfKind = (kind: number): ItemVO => owned().find(({ cfg }) => cfg.type === kind)!;
/**
 * Like ownedOfKind, but chosen by the condition of the item instead of its type, and also
 * undefined if the player owns none.
 */
const boxWithPrice = (): ItemVO =>
  owned().find(({ cfg }) => cfg.conditionType === BoxCondition.DIAMONDS)!;
/** A fight without a server. */
const fight: Fight = { mapType: MapType.MULTI_BOSS, exit() {} };

/** Returns the damage of each camp to a boss. */
const campDamages = () =>
  Object.keys($DD.TribeType).map((key, place) => ({ key, value: 1_234_567 >> place }));

/**
 * A function in this table replaces the plain toggle, so it has to open its screen itself. It may
 * return before the screen is visible, because walk.open then waits up to 8 seconds for it. A
 * returned promise is awaited first, and its failure becomes the failure of walk.open.
 */
export const general: Values = {
  // With the automatic choice of a server, the screen would log in again at once.
  [ScreenId.SERVER]: () => {
    Core.isAutoSelectServer = false;
    toggle(ScreenId.SERVER, 1);
  },
  // Shows an encounter with a merchant, because its goods have a label for the discount.
  [ScreenId.ADVENTURE]: async () => {
    // Awaited, so that the messages about the encounter have arrived before the screen opens.
    await order(`@ adventure ${EncounterKind.PURCHASE}`);
    toggle(ScreenId.ADVENTURE, 1);
  },
  [ScreenId.ALERT]: () =>
    showAlert({ message: '背包空间不足，是否前往熔炼装备？', okLabel: '前往', alertDefine: 1 }),
  // The check with instanceof needs the class at run time, which is why EquVO is not imported as a
  // mere type.
  [ScreenId.ITEMTIPS]: () =>
    openItemTips(owned().find((item) => item instanceof EquVO)!, { fromBag: true, showBtn: true }),
  // In this table, the method name is always followed by one `true` that belongs to mediatorExec.
  // The second `true` here is therefore the first value for showData. With fewer than six items,
  // slice returns what there is.
  [ScreenId.CUSTOMS_RESULT]: () =>
    mediatorExec(
      ScreenId.CUSTOMS_RESULT,
      false,
      'showData',
      true,
      true,
      fight,
      owned().slice(0, 6),
    ),
  [ScreenId.BOSS_FACE]: () => {
    // The hero stops, because each new monster closes the bar.
    Core.unitEntity!.changeState(ControlState.WAIT);
    const rows = Object.values($DD.Monster) as MonsterCfg[];
    // Any boss of the table will do, since the bar gets the row directly and the monster need not
    // be on the map.
    const monsterCfg = rows.find(({ type }) => type === MonsterType.BOSS)!;
    // Opens the bar until it stays open, because an attack closes it while the map has no boss.
    return waitFor(() => {
      // Checked before the bar is opened, so the round that opens it never counts as success. Only
      // a later round that still finds it open ends the waiting.
      if (isShown(ScreenId.BOSS_FACE)) return true;
      // The boss has 70,000 of 100,000 health, so the bar is shown at a value between full and
      // empty.
      give<{ show(boss: object): void }>(ScreenId.BOSS_FACE, (face) =>
        face.show({ guid: 1, monsterCfg, hp: 70_000, maxHp: 100_000 }),
      );
      return false;
    }, 5000);
  },
  [ScreenId.BOSS_DAMAGE]: () => {
    Panel.changeState(MapType.MULTI_BOSS);
    // Stands in for a fight with just the two members given here. The list is already filled, so
    // getBossDamge has nothing to do. Each camp gets half of the one before, rounded down:
    // 1,234,567, then 617,283, then 308,641.
    const fightOfCamps = { damageList: campDamages(), getBossDamge() {} };
    mediatorExec(ScreenId.BOSS_DAMAGE, false, 'setData', true, fightOfCamps);
    // Dispatched after setData, so that listeners find the list of damages in place.
    mediatorCall(ScreenId.BOSS_DAMAGE, () => dispatch(Events.MULTI_BOSS_DAMAGE_CHANGED));
  },
  [ScreenId.BOSS_DAMAGE_2]: () => {
    Panel.changeState(MapType.MULTI_BOSS);
    // The type of the map is held apart from the state of Panel, so both are set to the same kind
    // of fight.
    MapManager.mapType = MapType.MULTI_BOSS;
    // The rows have numbered fields: the id goes into value, the name into value2, and everyone
    // gets the same 345,678 in value3.
    const playerList = party.map(({ id, name }) => ({ value: id, value2: name, value3: 345_678 }));
    // These lists travel through the shared BossProxy, because showData below receives only the
    // fight. Other fields of the proxy keep their values.
    Object.assign(singleton(BossProxy), { damageList: campDamages(), playerList });
    mediatorExec(ScreenId.BOSS_DAMAGE_2, false, 'showData', true, new MultiBossFight(1));
    mediatorCall(ScreenId.BOSS_DAMAGE_2, () => dispatch(Events.MULTI_BOSS_DAMAGE_CHANGED));
  },
  [ScreenId.QTE]: () => {
    Panel.changeState(MapType.PERSONAL_BOSS);
    toggle(ScreenId.QTE, 1);
  },
  [ScreenId.IN_PALACE]: () => {
    Panel.changeState(MapType.ROUND_INSTANCE);
    // Times are in milliseconds, so the end is 25 minutes ahead. It is set before the toggle,
    // which carries no data of its own.
    singleton(FubenPalaceModel).endTime = DateUtils.serverTime + 1_500_000;
    toggle(ScreenId.IN_PALACE, 1);
  },
  [ScreenId.TOWER_CHOOSE]: () => {
    Panel.changeState(MapType.TOWER);
    toggle(ScreenId.TOWER_CHOOSE, 1);
  },
  [ScreenId.TOWER_TITLE]: () => {
    Panel.changeState(MapType.TOWER);
    toggle(ScreenId.TOWER_TITLE, 1);
  },
  [ScreenId.TOWER_REWARD]: () =>
    mediatorExec(ScreenId.TOWER_REWARD, false, 'updateReward', true, $DD.Tower[5]!),
  [ScreenId.MASTER]: () =>
    mediatorExec(ScreenId.MASTER, true, 'showMaster', true, 1, 2, '强化大师'),
  [ScreenId.IN_FUBEN]: () => {
    Panel.changeState(MapType.ARENA);
    mediatorExec(ScreenId.IN_FUBEN, false, 'showData', true, fight, 90_000);
  },
  [ScreenId.GET_REWARDS]: () =>
    mediatorExec(ScreenId.GET_REWARDS, false, 'setData', true, owned().slice(0, 12)),
  [ScreenId.GOD_RUNE_CHANGE]: () =>
    mediatorExec(ScreenId.GOD_RUNE_CHANGE, false, 'updateStrengthenItem', true),
  [ScreenId.RUNE_PHAGOCYTOSIS]: () => {
    const runes = singleton(GodRuneModel);
    // The method called next gets no rune as a value, so the choice has to be in the shared model
    // by then.
    runes.curRune = runes.findRune();
    mediatorExec(ScreenId.RUNE_PHAGOCYTOSIS, false, 'updateRonglianItem', true);
  },
  [ScreenId.MOUNT_TUNSHI]: () =>
    mediatorExec(ScreenId.MOUNT_TUNSHI, true, 'updateTunshi', true, $DD.MountDevelop[1]!),
  [ScreenId.LINGCHONG_TUNSHI]: () =>
    mediatorExec(ScreenId.LINGCHONG_TUNSHI, true, 'updateTunshi', true, $DD.SpiritPetDevelop[1]!),
  [ScreenId.GUAJI]: () => mediatorExec(ScreenId.GUAJI, false, 'setData', true, 1001),
  // Five hours are 18,000,000 ms. The totals exceed the earlier amounts by 265,433 experience and
  // 154,322 coins, and the level rises by two, so every pair of values differs.
  [ScreenId.OFFTIME]: () =>
    mediatorExec(ScreenId.OFFTIME, false, 'showData', true, {
      time: 5 * 3_600_000,
      beforeExp: 1_234_567,
      totalExp: 1_500_000,
      beforeCoin: 2_345_678,
      totalCoin: 2_500_000,
      beforeLevel: 52,
      afterLevel: 54,
      setDTO: [],
    }),
  // Passes the id of the table row, whereas ITEM_USE_2 below passes the item itself. Without an
  // owned item that has useBatch set, reading cfg throws.
  [ScreenId.ITEM_USE]: () =>
    mediatorExec(
      ScreenId.ITEM_USE,
      false,
      'use',
      true,
      owned().find((i) => i.cfg.useBatch)!.cfg.id,
    ),
  [ScreenId.VIP_TIP]: () =>
    give<VipTipMediator>(ScreenId.VIP_TIP, (tip) => tip.setData('10002', firstOf($DD.VIP))),
  [ScreenId.ITEM_USE_2]: () =>
    mediatorExec(ScreenId.ITEM_USE_2, false, 'use', true, boxWithPrice()),
  [ScreenId.ITEM_BUY]: () =>
    mediatorExec(ScreenId.ITEM_BUY, false, 'use', true, firstOf($DD.MallGoods)),
  [ScreenId.BIANQIANG]: () => showBianqian(Object.values($DD.Strength)[0]!.group),
  [ScreenId.DIALOGUE]: () => mediatorExec(ScreenId.DIALOGUE, false, 'startDialogue', true, 1),
  [ScreenId.LABA]: () =>
    give<LabaMediator>(ScreenId.LABA, (strip) => strip.showNotice('恭喜云起获得一柄紫霄剑！')),
  [ScreenId.ZDL_UP]: () => mediatorExec(ScreenId.ZDL_UP, false, 'showZdlup', true, 1234, 56_789),
  [ScreenId.PET_TIP]: () => {
    // Needs a pet, otherwise this line throws. The path goes from the row of the pet to the id of
    // its first skill, then to the row of that skill, which SkillVO wraps for the screen.
    const { cfg } = upperFeatures.petVo!;
    const skill = SkillVO.getInstance($DD.Skill[cfg!.skill[0]!]!);
    mediatorExec(ScreenId.PET_TIP, false, 'updateItemInfo', true, skill);
  },
  [ScreenId.PETACTIVATION]: () =>
    mediatorExec(
      ScreenId.PETACTIVATION,
      false,
      'showActivation',
      true,
      'm_skill',
      'p/lib/panelbg.png',
      '获得剑雨',
      1,
    ),
  [ScreenId.REVIVE]: () => {
    Panel.changeState(MapType.MULTI_BOSS);
    mediatorExec(ScreenId.REVIVE, false, 'showData', true, fight, 50, 30);
  },
  [ScreenId.YUANGU_PAIQIAN]: () => {
    // The task is made up, but ancientId comes from the table, so that a lookup by it finds a row.
    const task = { id: 1, ancientId: firstOf($DD.Ancient).id, endTime: 0 };
    mediatorExec(ScreenId.YUANGU_PAIQIAN, false, 'setData', true, task);
  },
  [ScreenId.FUBEN_REWARD]: () => {
    Panel.changeState(MapType.MULTI_BOSS);
    mediatorExec(
      ScreenId.FUBEN_REWARD,
      false,
      'setData',
      true,
      owned().slice(0, 6),
      '首领被击败后获得',
    );
  },
  [ScreenId.FUBEN_MATCHING]: () => {
    // A moment on the clock of the server, one minute ahead, not a duration.
    const minute = DateUtils.serverTime + 60_000;
    // Only the first two of the party are listed as players. All three fields go into the proxy
    // before the toggle, which passes nothing along.
    const state = { isMatching: true, playList: party.slice(0, 2), matchTimer: minute };
    Object.assign(singleton(ChallengeFubenProxy), state);
    toggle(ScreenId.FUBEN_MATCHING, 1);
  },
  [ScreenId.IN_DEFENSE_FUBEN]: () => {
    Panel.changeState(MapType.DEFENSE);
    MapManager.mapType = MapType.DEFENSE;
    const overTimer = DateUtils.serverTime + 600_000;
    // Both timers share one moment, ten minutes ahead of the server time.
    const state = { playList2: party, overTimer, bociTishiTime: overTimer, buffData: { 1: 2 } };
    Object.assign(singleton(ChallengeFubenProxy), state);
    mediatorExec(ScreenId.IN_DEFENSE_FUBEN, false, 'showData', true, new DefenseFight());
  },
  [ScreenId.IN_FUBEN_REWARD]: () => {
    Panel.changeState(MapType.DEFENSE);
    // The spread makes a copy with an empty list of rewards and leaves the shared `fight`
    // unchanged. `as const` keeps the array a tuple, so that its values can be spread into the
    // call below with their own types.
    const values = [
      { ...fight, fubenRewards: [] },
      '守护波数越多，奖励越丰厚',
      'leiji',
      '第12波',
    ] as const;
    mediatorExec(ScreenId.IN_FUBEN_REWARD, false, 'showData', true, ...values);
  },
  // The medals are in the package of the screen that opens this one.
  [ScreenId.WANSHAZHEN_RANK]: () =>
    mediatorCall(ScreenId.CHALLENGE_FUBEN, () => toggle(ScreenId.WANSHAZHEN_RANK, 1)),
  [ScreenId.IN_WANSHAZHEN]: () => {
    Panel.changeState(MapType.KILL_FORMATION);
    // The countdown ends five minutes from now, and the twelfth wave is running.
    const state = { wanshazhenOverTimer: DateUtils.serverTime + 300_000, wanshazhenBoci: 12 };
    Object.assign(singleton(FormationModel), state);
    toggle(ScreenId.IN_WANSHAZHEN, 1);
  },
  [ScreenId.REVIVE_2]: () => {
    Panel.changeState(MapType.MULTI_BOSS);
    mediatorExec(ScreenId.REVIVE_2, false, 'showData', true, fight, 50, 30);
  },
  [ScreenId.SHUXING_INFO]: () =>
    give<ShuxingInfoMediator>(ScreenId.SHUXING_INFO, (info) =>
      info.updateShuxing({ hp: 12_000, atk: 1200, def: 300 }, '角色属性'),
    ),
  // This screen and the next two call a method of the same name, but with rows of different
  // tables: PetChange here, Fabao for the others.
  [ScreenId.FASHION_JINJIE]: () =>
    mediatorExec(ScreenId.FASHION_JINJIE, false, 'updateFashion', true, firstOf($DD.PetChange)),
  [ScreenId.FASHION_TUNSHI]: () =>
    mediatorExec(ScreenId.FASHION_TUNSHI, false, 'updateFashion', true, firstOf($DD.Fabao)),
  [ScreenId.FAZHEN]: () =>
    mediatorExec(ScreenId.FAZHEN, false, 'updateFashion', true, firstOf($DD.Fabao)),
  [ScreenId.RULE]: () => mediatorExec(ScreenId.RULE, false, 'showHelp', true, ScreenId.EQUIP, 0),
  // The bubble is tied to the id of the hero, so the hero must already exist.
  [ScreenId.DIALOGUE_2]: () =>
    give<DialogueMediator2>(ScreenId.DIALOGUE_2, (bubble) =>
      bubble.startDialogue('这里有妖气！', Core.hero!.id, () => {}, undefined, 5000),
    ),
  [ScreenId.ITEM_GET_WAY]: () =>
    mediatorExec(ScreenId.ITEM_GET_WAY, false, 'showGetWay', true, '10002'),
  [ScreenId.FUNCTION_OPEN]: () => {
    // The mediator expects such an object rather than a table row, so one is built around an empty
    // UIObject.
    const button = new ModuleStateVO('', new UIObject());
    const rows = Object.values($DD.FunctionOpen) as FunctionOpenCfg[];
    // Takes the first row with an icon, because rows without one would leave nothing to draw. An
    // empty string counts as no icon.
    button.yindaoid = rows.find(({ btnIcon }) => btnIcon)!.id;
    mediatorExec(ScreenId.FUNCTION_OPEN, false, 'updateFuncOpen', true, button);
  },
  [ScreenId.GAME_CONTENT]: () =>
    mediatorExec(ScreenId.GAME_CONTENT, false, 'updateContent', true, '服务器将于今晚维护。'),
  [ScreenId.FUBEN_READY]: () =>
    mediatorExec(ScreenId.FUBEN_READY, false, 'startFubenReady', true, 1),
  [ScreenId.REWARD_ITEM]: () =>
    give<RewardItemMediator>(ScreenId.REWARD_ITEM, (popup) =>
      popup.updateReward(owned().slice(0, 4)),
    ),
  [ScreenId.ITEM_USE_TIP]: () => {
    const { showItemTipsList } = singleton(BagProxy);
    // The list holds guids, not items. The entry is added before the toggle, so the popup has
    // something to show when it opens.
    showItemTipsList.push(ownedOfKind(UseKind.BOX).guid!);
    toggle(ScreenId.ITEM_USE_TIP, 1);
  },
  [ScreenId.IMAGE_TIP]: () =>
    give<ImageTipMediator>(ScreenId.IMAGE_TIP, (tip) =>
      tip.showHelp({ title: '帮助', imgUrl: getResUrl('p/lib/panelbg.png') }),
    ),
};
