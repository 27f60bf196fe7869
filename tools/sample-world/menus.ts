import { ScreenId } from '#framework/core/ScreenId';
import type { MenuPicture } from '#tools/art/icons/menu';
import type { Cells } from './Rows';
import { FIRST_TRADE_TASK } from './road';
import { type Unlock, unlockWithLevel, unlockWithTask } from './unlocks';
import type { World } from './World';

/** The icon bars of the main screen. */
const Bar = { EVENTS: 1, COLUMN: 2, BOTTOM: 3, FOLDABLE: 4, BLOCK: 5 };

const button = (name: string, picture: MenuPicture, screen: number) => ({
  name,
  icon: `m_${picture}`,
  panel: String(screen),
  isshow: 1,
});
type Button = ReturnType<typeof button>;

/** The screen is still to come. Whoever builds it takes this away. */
const later = (hidden: Button): Button => ({ ...hidden, isshow: 0 });

/** In the order in which they stand. Each screen has one button, and no bar has room for more. */
const bars: Record<number, Button[]> = {
  [Bar.BOTTOM]: [
    button('角色', 'hero', ScreenId.ROLE),
    button('锻造', 'equip', ScreenId.EQUIP),
    button('技能', 'skill', ScreenId.SKILL),
    button('背包', 'bag', ScreenId.BAG),
    button('神术', 'shenshu', ScreenId.SHEN_SHU),
  ],
  [Bar.COLUMN]: [
    button('首领', 'boss', ScreenId.BOSS),
    button('秘境', 'fubenmaterials', ScreenId.FUBEN_MATERIALS),
    button('通天塔', 'tower', ScreenId.TOWER),
    later(button('福利', 'welfare', ScreenId.WELFARE)),
  ],
  [Bar.FOLDABLE]: [
    button('邮件', 'mail', ScreenId.MAIL),
    later(button('排行', 'rank', ScreenId.RANK)),
    later(button('好友', 'chat', ScreenId.FRIEND)),
    later(button('寻宝', 'treasurehunt', ScreenId.TREASURE_HUNT)),
  ],
  [Bar.BLOCK]: [
    button('挑战副本', 'challengefuben', ScreenId.CHALLENGE_FUBEN),
    later(button('竞技', 'arena', ScreenId.ARENA)),
    later(button('阵营', 'camp', ScreenId.CAMP)),
    later(button('商店', 'shop', ScreenId.SHOP)),
    later(button('仙缘', 'marriage', ScreenId.MARRIAGE)),
    button('法宝', 'fabao', ScreenId.FABAO),
    button('天书', 'godbook', ScreenId.GOD_BOOK),
    button('时装', 'fashion', ScreenId.FASHION),
    later(button('天机阁', 'tianjige', ScreenId.TIANJI_GE)),
  ],
  [Bar.EVENTS]: [
    later(button('登录有礼', 'sevenlogin', ScreenId.SEVEN_LOGIN)),
    later(button('七日目标', 'sevendaytarget', ScreenId.SEVEN_DAY_TARGET)),
    later(button('精彩活动', 'allactivity', ScreenId.ALL_ACTIVITY)),
    later(button('开服活动', 'sevenactivity', ScreenId.SEVEN_ACTIVITY)),
    later(button('冲榜', 'uprank', ScreenId.UP_RANK)),
    later(button('竞速', 'lunxun', ScreenId.LUN_XUN)),
    later(button('特权卡', 'vipcard', ScreenId.VIP_CARD)),
    later(button('成长基金', 'growfund', ScreenId.GROW_FUND)),
    later(button('超值礼包', 'firstcharge', ScreenId.CHAOZHI_GIFT)),
    later(button('活跃礼包', 'timelimitbag', ScreenId.VITALITY_GIFT)),
    later(button('零元购', 'zerogift', ScreenId.ZERO_GIFT)),
    later(button('团购', 'grouppurchase', ScreenId.GROUP_PURCHASE)),
    later(button('刮刮乐', 'lotteryticket', ScreenId.LOTTERY_TICKET)),
    later(button('棋盘', 'checkerboard', ScreenId.CHECKER_BOARD)),
    later(button('连充豪礼', 'morecharge', ScreenId.MORE_CHARGE)),
    later(button('礼包活动', 'redenvelope', ScreenId.GIFT_ACTIVITY)),
  ],
};

/** Nobody comes so far: their screens are still to come. */
const UNREACHED_LEVEL = 9999;
const laterShops: Unlock[] = [
  {
    id: 11,
    name: '首充',
    functionId: [ScreenId.QUIT_BTN_VIEW, 'm_firstcharge'],
    opens: [ScreenId.FIRST_CHARGE],
  },
  {
    id: 12,
    name: '每日充值',
    functionId: [ScreenId.QUIT_BTN_VIEW, 'm_dailycharge'],
    opens: [ScreenId.EVERY_CHARGE],
  },
];

/** What sells something, besides the events. */
const shops: Unlock[] = [
  {
    id: 13,
    name: '商店',
    functionId: [ScreenId.QUIT_BTN_VIEW, 'm_shop'],
    opens: [ScreenId.SHOP],
  },
  { id: 14, name: '充值', functionId: [ScreenId.RECHARGE], opens: [ScreenId.RECHARGE] },
];

export function addMenus(world: World): void {
  for (const [bar, buttons] of Object.entries(bars)) {
    const type = Number(bar);
    buttons.forEach((row, index) => {
      world.add('MenuIcon', { id: 100 * type + index + 1, type, ...row });
    });
  }
  for (const unlock of laterShops) unlockWithLevel(world, UNREACHED_LEVEL, unlock);
  const events = world.of('MenuIcon').filter(({ type }) => type === Bar.EVENTS);
  for (const unlock of [...shops, ...events.map(eventUnlock)]) {
    unlockWithTask(world, FIRST_TRADE_TASK, unlock);
  }
}

function eventUnlock({ id, name, icon, panel }: Cells<'MenuIcon'>): Unlock {
  const functionId = [ScreenId.ACTIVITY, icon] as const;
  return { id: 1000 + id, name, functionId, opens: [Number(panel)], waitsForData: true };
}
