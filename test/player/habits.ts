import { shopTabs } from '#content/events/fromShop';
import { ScreenId } from '#framework/core/ScreenId';
import { ShopId } from '#tables/shop/ShopId';

export interface Habit {
  screen: number;
  /** The feature to which it belongs, for those that have yet to open. */
  of: number;
  tab?: number;
  /** What is tapped there, after the field above it has been filled. Without it the player looks for itself. */
  button?: string;
  words?: string;
}

const {
  CHAOZHI_GIFT,
  EQUIP,
  FASHION,
  FUBEN_MATERIALS,
  GIFT_ACTIVITY,
  HUANWU,
  SEVEN_DAY_TARGET,
  SEVEN_LOGIN,
  SKILL,
  VITALITY,
  VQ_CHARGE_BAG,
} = ScreenId;
const { CHAT, FRIEND, ADD_FRIEND, FRIEND_LIST, GOD_RUNE, MARRIAGE, MARRIAGE_SEEKING, SHOP } =
  ScreenId;
const buyIn = (shop: number): Habit => ({ screen: SHOP, of: SHOP, tab: shopTabs.indexOf(shop) });
const DAILY = 1;
const boxes = ['m_box0', 'm_box1', 'm_box2', 'm_box3'];
const dungeon: Habit = { screen: FUBEN_MATERIALS, of: FUBEN_MATERIALS };

/** What people do each day though no dot asks for it. */
export const habits: readonly Habit[] = [
  // The gift of the day comes first.
  { screen: SEVEN_LOGIN, of: SEVEN_LOGIN },
  // How far it is to the next breakthrough.
  { screen: VITALITY, of: VITALITY },
  // Whoever has been given a sword of light wants to hold it.
  { screen: HUANWU, of: HUANWU },
  { screen: FASHION, of: FASHION },
  // Gems and meridians lie behind pages that have their own dots.
  { screen: EQUIP, of: EQUIP, tab: 1 },
  { screen: SKILL, of: SKILL, tab: 1 },
  // Each has a dungeon of its own that matters most.
  dungeon,
  dungeon,
  dungeon,
  dungeon,
  // Boxes that can be opened shake, without a dot.
  ...boxes.map((button): Habit => ({ screen: VITALITY, of: VITALITY, tab: DAILY, button })),
  ...boxes.map((button): Habit => ({ screen: SEVEN_DAY_TARGET, of: SEVEN_DAY_TARGET, button })),
  { screen: CHAT, of: CHAT, button: 'm_btnSend', words: '大家好，一起变强！' },
  { screen: ADD_FRIEND, of: FRIEND, button: 'm_btnApply' },
  { screen: FRIEND_LIST, of: FRIEND, button: 'm_btnPass' },
  { screen: MARRIAGE_SEEKING, of: MARRIAGE, button: 'm_btnFabu' },
  // Runes eat pills, of which there are always some.
  { screen: GOD_RUNE, of: GOD_RUNE, tab: 1 },
  // What is new for who pays.
  { screen: CHAOZHI_GIFT, of: CHAOZHI_GIFT },
  { screen: VQ_CHARGE_BAG, of: VQ_CHARGE_BAG },
  // What one saves for, at half its price if it is on sale.
  { screen: GIFT_ACTIVITY, of: GIFT_ACTIVITY },
  buyIn(ShopId.TREASURES),
  buyIn(ShopId.MALL),
  buyIn(ShopId.CAMP),
  buyIn(ShopId.ARENA),
];
