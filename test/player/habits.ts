import { shopTabs } from '#content/events/fromShop';
import { ScreenId } from '#framework/core/ScreenId';
import { ShopId } from '#tables/shop/ShopId';

export interface Habit {
  screen: number;
  /** Id of the feature that must be unlocked for the habit */
  of: number;
  tab?: number;
  /** Button to tap after filling its text field. Without it, the player only looks at the screen. */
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

/** Things that players do every day although no red dot asks for them */
export const habits: readonly Habit[] = [
  // The player claims the daily gift first.
  { screen: SEVEN_LOGIN, of: SEVEN_LOGIN },
  // The player looks at the progress towards the next breakthrough.
  { screen: VITALITY, of: VITALITY },
  // The player puts on a new weapon skin.
  { screen: HUANWU, of: HUANWU },
  { screen: FASHION, of: FASHION },
  // The player opens the tabs for gems and meridians, because some red dots are visible only there.
  { screen: EQUIP, of: EQUIP, tab: 1 },
  { screen: SKILL, of: SKILL, tab: 1 },
  // The player visits the material dungeons several times a day, because each kind of material has its own.
  dungeon,
  dungeon,
  dungeon,
  dungeon,
  // The player taps all boxes. Those that can be opened shake, but have no red dot.
  ...boxes.map((button): Habit => ({ screen: VITALITY, of: VITALITY, tab: DAILY, button })),
  ...boxes.map((button): Habit => ({ screen: SEVEN_DAY_TARGET, of: SEVEN_DAY_TARGET, button })),
  { screen: CHAT, of: CHAT, button: 'm_btnSend', words: '大家好，一起变强！' },
  { screen: ADD_FRIEND, of: FRIEND, button: 'm_btnApply' },
  { screen: FRIEND_LIST, of: FRIEND, button: 'm_btnPass' },
  { screen: MARRIAGE_SEEKING, of: MARRIAGE, button: 'm_btnFabu' },
  // The player feeds pills to the runes, which is possible at any time.
  { screen: GOD_RUNE, of: GOD_RUNE, tab: 1 },
  // The player looks at new offers for real money.
  { screen: CHAOZHI_GIFT, of: CHAOZHI_GIFT },
  { screen: VQ_CHARGE_BAG, of: VQ_CHARGE_BAG },
  // The player looks at offers for expensive items, which sometimes cost half their price.
  { screen: GIFT_ACTIVITY, of: GIFT_ACTIVITY },
  buyIn(ShopId.TREASURES),
  buyIn(ShopId.MALL),
  buyIn(ShopId.CAMP),
  buyIn(ShopId.ARENA),
];
