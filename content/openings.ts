import { ScreenId as Screen } from '#framework/core/ScreenId';
import { hubStage } from '#tables/balance/eventGifts';
import { growthLines as lines } from '#tables/balance/growth';
import { levelOfStage, REGION, stageOfLevel } from '#tables/balance/levels';
import type { MenuPicture } from '#tools/art/icons/menu';
import { eventButtons } from './menus';
import { placeOfTask } from './road';

/** Condition for unlocking a feature: one of these values. */
export interface Moment {
  task?: number;
  stage?: number;
  level?: number;
  breakthrough?: number;
}

/** A feature that is unlocked as the hero progresses. */
export interface Opening extends Moment {
  id: number;
  name: string;
  /** Screen that a tap on the feature's button opens, and its tab. */
  opens?: readonly [screen: number, tab?: number];
  /**
   * Screen that contains the feature's button, and the button's key. Missing if the entry unlocks a whole screen or
   * tab.
   */
  part?: readonly [screen: number, key: string];
  /** Picture that announces the feature and then flies to its button. */
  icon?: MenuPicture;
  /** Whether the button is hidden until its screen has something to show. */
  waitsForData?: boolean;
  /** Whether the button is visible before it is unlocked. A tap then shows the condition. */
  isAnnounced?: boolean;
}

/**
 * Conditions that unlock the features, in the order in which a hero meets them. A new feature is a new entry at its
 * place. Creating the world fails if an entry is out of order, or if two features would be announced at the same time,
 * because only one of them would be visible. Gifts for logins have no entry, because they are available from the first
 * minute. Do not use the ids 102 and 103, which belong to the bonuses for strengthening.
 */
// biome-ignore format: one feature a line, so that the order can be read from top to bottom.
export const openings: readonly Opening[] = [
  { task: 20, id: 1, name: '关卡', part: [Screen.QUIT_BTN_VIEW, 'btn_custom'], opens: [Screen.CUSTOMS] },
  { task: 50, id: 2, name: '红颜', part: [Screen.CENTER, 'm_pet'], opens: [Screen.PET], icon: 'pet' },
  { task: 50, id: 3, name: '合击', part: [Screen.CENTER, 'heji'] },
  { task: 60, id: 16, name: '技能', part: [Screen.CENTER, 'm_skill'], opens: [Screen.SKILL], icon: 'skill' },
  { task: 80, id: 4, name: '自动闯关', part: [Screen.QUIT_BTN_VIEW, 'btn_autoCustom'] },
  { task: 85, id: 121, name: '时装', opens: [Screen.FASHION], icon: 'fashion' },
  { task: 90, id: 5, name: '熔炼', part: [Screen.BAG, 'btn_huishou'], opens: [Screen.RECOVERY] },
  { task: 100, id: 23, name: '强化', part: [Screen.CENTER, 'm_equip'], opens: [Screen.EQUIP], icon: 'equip' },
  // These two entries unlock only a button. Mail and chat can wait until the player knows the basics.
  { stage: 8, id: 26, name: '邮件', part: [Screen.QUIT_BTN_VIEW, 'm_mail'] },
  { stage: 8, id: 27, name: '聊天', part: [Screen.MAIN_TASK, 'chat'] },
  { level: 10, id: 124, name: '称号', opens: [Screen.TITLE], icon: 'title' },
  { stage: hubStage, ...event(Screen.ALL_ACTIVITY) },
  // Payments are possible as soon as the player meets offers for VIP players.
  { task: 120, id: 14, name: '充值', part: [Screen.MINI_HERO, 'btn_recharge'], opens: [Screen.RECHARGE] },
  { task: 120, id: 11, name: '首充', part: [Screen.QUIT_BTN_VIEW, 'm_firstcharge'], opens: [Screen.FIRST_CHARGE], waitsForData: true },
  { task: 120, id: 31, name: '首领', part: [Screen.QUIT_BTN_VIEW, 'm_boss'], opens: [Screen.BOSS], icon: 'boss' },
  { task: 125, id: 122, name: '幻武', opens: [Screen.HUANWU] },
  { task: 130, id: 131, name: '目标', part: [Screen.QUIT_BTN_VIEW, 'm_target'], opens: [Screen.VITALITY], icon: 'vitality' },
  { task: 130, id: 134, name: '每日', opens: [Screen.VITALITY, 1] },
  { task: 135, id: 81, name: '竞技场', part: [Screen.QUIT_BTN_VIEW, 'm_arena'], opens: [Screen.ARENA], icon: 'arena' },
  { stage: 12, ...event(Screen.SEVEN_DAY_TARGET) },
  { stage: 13, id: 28, name: '好友', part: [Screen.QUIT_BTN_VIEW, 'm_friend'] },
  { task: 150, id: 71, name: '秘境', part: [Screen.QUIT_BTN_VIEW, 'm_fubenmaterials'], opens: [Screen.FUBEN_MATERIALS], icon: 'fubenmaterials' },
  { stage: 16, id: 42, name: '奇遇', part: [Screen.ADVENTURE_TIPS, 'btn_tishi'], opens: [Screen.ADVENTURE_TIPS] },
  { stage: 16, id: 132, name: '成就', opens: [Screen.VITALITY, 2] },
  { task: 160, id: 336, name: '坐骑', opens: [Screen.MOUNT], icon: 'mount' },
  { stage: lines.gem.opens, id: 102, name: '宝石', opens: [Screen.EQUIP, 1] },
  { stage: 18, id: 25, name: '福利', part: [Screen.ACTIVITY, 'm_welfare'], opens: [Screen.WELFARE] },
  { stage: 19, id: 61, name: '宗门', part: [Screen.QUIT_BTN_VIEW, 'm_camp'], opens: [Screen.CAMP], icon: 'camp' },
  { task: 180, id: 40, name: '通天塔', part: [Screen.QUIT_BTN_VIEW, 'm_tower'], opens: [Screen.TOWER], icon: 'tower' },
  { stage: lines.dragonSoul.opens, id: 337, name: '坐骑丹药', opens: [Screen.MOUNT_TUNSHI] },
  { stage: 23, ...event(Screen.LUN_XUN) },
  { stage: lines.star.opens, id: 103, name: '升星', opens: [Screen.EQUIP, 2] },
  { stage: 26, id: 133, name: '聚元', opens: [Screen.VITALITY, 0] },
  { stage: 27, ...event(Screen.SEVEN_ACTIVITY) },
  { stage: 29, ...event(Screen.UP_RANK) },
  { stage: 30, id: 41, name: '挑战副本', part: [Screen.QUIT_BTN_VIEW, 'm_challengefuben'], opens: [Screen.CHALLENGE_FUBEN], icon: 'challengefuben' },
  { stage: lines.petGear.opens, id: 110, name: '红颜装备', opens: [Screen.PET, 2] },
  { stage: lines.godBook.opens, id: 164, name: '天书', part: [Screen.QUIT_BTN_VIEW, 'm_godbook'], opens: [Screen.GOD_BOOK], icon: 'godbook' },
  { stage: 32, id: 32, name: '多人首领', opens: [Screen.BOSS, 1], isAnnounced: true },
  { stage: 33, id: 62, name: '黑暗深渊', part: [Screen.CAMP, String(Screen.CAMP_FUBEN)], opens: [Screen.CAMP_FUBEN], isAnnounced: true },
  { stage: 33, id: 13, name: '商店', part: [Screen.QUIT_BTN_VIEW, 'm_shop'], opens: [Screen.SHOP] },
  { stage: 33, id: 18, name: '红包', opens: [Screen.RED_ENVELOPE] },
  { stage: 34, id: 369, name: '摇钱树', part: [Screen.QUIT_BTN_VIEW, 'm_moneytree'], opens: [Screen.MONEY_TREE] },
  { stage: 34, id: 63, name: '宗门神兽', part: [Screen.CAMP, String(Screen.CAMP_CALL_BOSS)], opens: [Screen.CAMP_CALL_BOSS], isAnnounced: true },
  // This stage unlocks only the button for all rankings. Other screens lead to single rankings earlier.
  { stage: 34, id: 17, name: '排行', part: [Screen.QUIT_BTN_VIEW, 'm_rank'] },
  { stage: lines.body.opens, id: 112, name: '圣体', opens: [Screen.SHENGTI], icon: 'shengti' },
  { stage: 36, id: 51, name: '组队副本', opens: [Screen.CHALLENGE_FUBEN, 1], isAnnounced: true },
  { stage: 37, id: 129, name: '宗门战争', part: [Screen.CAMP, String(Screen.CAMP_BATTLE)], opens: [Screen.CAMP_BATTLE], isAnnounced: true },
  { stage: 38, id: 34, name: 'VIP首领', opens: [Screen.BOSS, 3], isAnnounced: true },
  { stage: 40, ...event(Screen.VIP_CARD) },
  { stage: 40, id: 72, name: '远古派遣', opens: [Screen.FUBEN_MATERIALS, 1], isAnnounced: true },
  { stage: 41, id: 82, name: '跨服对决', opens: [Screen.ARENA, 1], isAnnounced: true },
  { stage: lines.spirit.opens, id: 363, name: '灵宠', opens: [Screen.LINGCHONG], icon: 'lingchong' },
  { stage: 44, id: 33, name: '世界首领', opens: [Screen.BOSS, 2], isAnnounced: true },
  { stage: lines.meridian.opens, id: 161, name: '经脉', opens: [Screen.SKILL, 1] },
  { stage: 46, id: 52, name: '万杀阵', opens: [Screen.CHALLENGE_FUBEN, 2], isAnnounced: true },
  { stage: lines.rune.opens, id: 123, name: '神纹', opens: [Screen.GOD_RUNE], icon: 'godrune' },
  { stage: 54, id: 21, name: '寻宝', part: [Screen.QUIT_BTN_VIEW, 'm_treasurehunt'], opens: [Screen.TREASURE_HUNT], icon: 'treasurehunt' },
  { stage: 56, id: 15, name: '贵宾', part: [Screen.MINI_HERO, 'btn_vip'], opens: [Screen.VIP] },
  { breakthrough: 2, id: 163, name: '法宝', part: [Screen.QUIT_BTN_VIEW, 'm_fabao'], opens: [Screen.FABAO], icon: 'fabao' },
  { stage: lines.intimacy.opens, id: 355, name: '仙缘', part: [Screen.QUIT_BTN_VIEW, 'm_marriage'], opens: [Screen.MARRIAGE], icon: 'marriage' },
  // Sales take turns, and so do the games of events. Each of these two groups therefore adds only one icon at a time.
  { stage: 68, ...event(Screen.CHAOZHI_GIFT) },
  { stage: 68, ...event(Screen.GIFT_ACTIVITY) },
  { stage: 68, ...event(Screen.VQ_CHARGE_BAG) },
  { stage: 68, ...event(Screen.VQ_SINGLE_CHARGE) },
  { stage: 68, ...event(Screen.ZERO_GIFT) },
  { stage: 68, ...event(Screen.VITALITY_GIFT) },
  { stage: 68, ...event(Screen.MORE_CHARGE) },
  { stage: 70, id: 83, name: '神纹争夺', opens: [Screen.ARENA, 2], isAnnounced: true },
  { stage: 74, id: 22, name: '天机阁', part: [Screen.QUIT_BTN_VIEW, 'm_tianjige'], opens: [Screen.TIANJI_GE], icon: 'tianjige' },
  { stage: lines.god.opens, id: 111, name: '神装', opens: [Screen.GOD_EQUIPS], icon: 'godequips' },
  { stage: 82, ...event(Screen.GROW_FUND) },
  { stage: 86, ...event(Screen.LOTTERY_TICKET) },
  { stage: 86, ...event(Screen.VQ_FESTIVAL) },
  { stage: 86, ...event(Screen.GROUP_PURCHASE) },
  { stage: 86, ...event(Screen.CHECKER_BOARD) },
  { breakthrough: 3, id: 165, name: '神术', part: [Screen.CENTER, 'm_shenshu'], opens: [Screen.SHEN_SHU], icon: 'shenshu' },
  { stage: 100, id: 73, name: '地宫寻宝', opens: [Screen.FUBEN_MATERIALS, 2], isAnnounced: true },
  { stage: lines.clue.opens, id: 162, name: '神武', opens: [Screen.SKILL, 2], isAnnounced: true },
  { stage: 121, id: 53, name: '守护仙灵', opens: [Screen.CHALLENGE_FUBEN, 3], isAnnounced: true },
  { stage: 150, id: 12, name: '每日充值', part: [Screen.QUIT_BTN_VIEW, 'm_dailycharge'], opens: [Screen.EVERY_CHARGE], waitsForData: true },
];

/** Returns the entry for an event's icon, which is visible while there is something to show. */
function event(screen: number): Opening {
  const index = eventButtons.findIndex(({ panel }) => panel === String(screen));
  const { name, icon } = eventButtons[index]!;
  const part = [Screen.ACTIVITY, icon] as const;
  return { id: 1101 + index, name, part, opens: [screen], waitsForData: true };
}

/** Returns the stage at which a hero meets a condition. It is half a stage more for a breakthrough or a later task. */
export function placeOf({ task, stage, level, breakthrough }: Moment): number {
  if (task) return placeOfTask(task);
  if (breakthrough) return REGION * breakthrough + 0.5;
  return stage ?? stageOfLevel(level!);
}

/** Returns the hero's level at which a screen or its tab is unlocked. */
export function levelFrom(screen: number, tab?: number): number {
  const ofScreen = openings.filter(({ opens }) => opens?.[0] === screen);
  const opening =
    ofScreen.find(({ opens }) => opens![1] === tab) ??
    ofScreen.find(({ opens }) => opens![1] === undefined);
  return opening ? levelOfStage(placeOf(opening)) : 1;
}
