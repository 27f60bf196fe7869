import { ScreenId } from '#framework/core/ScreenId';
import type { MenuPicture } from '#tools/art/icons/menu';
import type { World } from './World';

/** Ids of the icon bars on the main screen */
const Bar = { EVENTS: 1, COLUMN: 2, BOTTOM: 3, FOLDABLE: 4, BLOCK: 5 };

const button = (name: string, picture: MenuPicture, screen: number) => ({
  name,
  icon: `m_${picture}`,
  panel: String(screen),
  isshow: 1,
});

/**
 * Buttons of the bars in their order. Each screen has one button, and no bar has room for more. Buttons of screens that
 * do not exist yet are hidden.
 */
const bars: Record<number, ReturnType<typeof button>[]> = {
  // In the order in which they unlock, so that none moves when a new one appears.
  [Bar.BOTTOM]: [
    button('角色', 'hero', ScreenId.ROLE),
    button('背包', 'bag', ScreenId.BAG),
    button('技能', 'skill', ScreenId.SKILL),
    button('锻造', 'equip', ScreenId.EQUIP),
    button('神术', 'shenshu', ScreenId.SHEN_SHU),
  ],
  [Bar.COLUMN]: [button('首领', 'boss', ScreenId.BOSS)],
  [Bar.FOLDABLE]: [
    button('邮件', 'mail', ScreenId.MAIL),
    button('好友', 'friend', ScreenId.FRIEND),
    button('排行', 'rank', ScreenId.RANK),
  ],
  // In order from bottom to top: fights, features with other players, shops and collections. Equipment has its own
  // screen.
  [Bar.BLOCK]: [
    button('秘境', 'fubenmaterials', ScreenId.FUBEN_MATERIALS),
    button('通天塔', 'tower', ScreenId.TOWER),
    button('挑战副本', 'challengefuben', ScreenId.CHALLENGE_FUBEN),
    button('竞技', 'arena', ScreenId.ARENA),
    button('宗门', 'camp', ScreenId.CAMP),
    button('仙缘', 'marriage', ScreenId.MARRIAGE),
    button('商店', 'shop', ScreenId.SHOP),
    button('摇钱树', 'moneytree', ScreenId.MONEY_TREE),
    button('法宝', 'fabao', ScreenId.FABAO),
    button('天书', 'godbook', ScreenId.GOD_BOOK),
    button('寻宝', 'treasurehunt', ScreenId.TREASURE_HUNT),
    button('天机阁', 'tianjige', ScreenId.TIANJI_GE),
  ],
  [Bar.EVENTS]: [
    button('登录有礼', 'sevenlogin', ScreenId.SEVEN_LOGIN),
    button('七日目标', 'sevendaytarget', ScreenId.SEVEN_DAY_TARGET),
    button('精彩活动', 'allactivity', ScreenId.ALL_ACTIVITY),
    button('开服活动', 'sevenactivity', ScreenId.SEVEN_ACTIVITY),
    button('冲榜', 'uprank', ScreenId.UP_RANK),
    button('竞赛', 'lunxun', ScreenId.LUN_XUN),
    button('特权卡', 'vipcard', ScreenId.VIP_CARD),
    button('成长基金', 'growfund', ScreenId.GROW_FUND),
    button('超值礼包', 'chaozhigift', ScreenId.CHAOZHI_GIFT),
    button('活跃礼包', 'vitalitygift', ScreenId.VITALITY_GIFT),
    button('零元购', 'zerogift', ScreenId.ZERO_GIFT),
    button('团购', 'grouppurchase', ScreenId.GROUP_PURCHASE),
    button('刮刮乐', 'lotteryticket', ScreenId.LOTTERY_TICKET),
    button('棋盘', 'checkerboard', ScreenId.CHECKER_BOARD),
    button('连充豪礼', 'morecharge', ScreenId.MORE_CHARGE),
    button('礼包活动', 'giftactivity', ScreenId.GIFT_ACTIVITY),
    button('特惠福袋', 'vqchargebag', ScreenId.VQ_CHARGE_BAG),
    button('单笔充值', 'vqsinglecharge', ScreenId.VQ_SINGLE_CHARGE),
    button('庆典', 'vqfestival', ScreenId.VQ_FESTIVAL),
    button('福利', 'welfare', ScreenId.WELFARE),
  ],
};

/** Buttons in the main screen's bar of events. */
export const eventButtons = bars[Bar.EVENTS]!;

export function addMenus(world: World): void {
  for (const [bar, buttons] of Object.entries(bars)) {
    const type = Number(bar);
    buttons.forEach((row, index) => {
      world.add('MenuIcon', { id: 100 * type + index + 1, type, ...row });
    });
  }
}
