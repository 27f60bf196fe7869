import { shopTabs } from '#content/events/fromShop';
import { ScreenId } from '#framework/core/ScreenId';
import { ShopId } from '#tables/shop/ShopId';

export interface Habit {
  screen: number;
  /** Id of the feature that must be unlocked. */
  of: number;
  tab?: number;
  /** Button to tap, after its text field was filled. Without it the player looks around. */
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

/** Daily actions of players that no red dot asks for. */
export const habits: readonly Habit[] = [
  // The daily gift comes first.
  { screen: SEVEN_LOGIN, of: SEVEN_LOGIN },
  // Progress towards the next breakthrough.
  { screen: VITALITY, of: VITALITY },
  // Puts on a new weapon of light.
  { screen: HUANWU, of: HUANWU },
  { screen: FASHION, of: FASHION },
  // Gems and meridians are on pages with their own dots.
  { screen: EQUIP, of: EQUIP, tab: 1 },
  { screen: SKILL, of: SKILL, tab: 1 },
  // Each kind of material has its own dungeon.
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
  // Runes can be fed pills, which are always available.
  { screen: GOD_RUNE, of: GOD_RUNE, tab: 1 },
  // New offers for real money.
  { screen: CHAOZHI_GIFT, of: CHAOZHI_GIFT },
  { screen: VQ_CHARGE_BAG, of: VQ_CHARGE_BAG },
  // Offers for expensive items, sometimes at half their price.
  { screen: GIFT_ACTIVITY, of: GIFT_ACTIVITY },
  buyIn(ShopId.TREASURES),
  buyIn(ShopId.MALL),
  buyIn(ShopId.CAMP),
  buyIn(ShopId.ARENA),
];
