import type { World } from './World';

/** Version of the tables. The client compares it with the one in the version file. */
export const VERSION = '1.0.0';
/** Time for which the camp's beast can be fought each day. */
export const BEAST_MINUTES = 15;

/** Bags by the kind of their items. Each has a tab of its own in the bag's screen. */
const bags = [
  { position: 1, defaultNum: 200 },
  { position: 2, defaultNum: 100 },
  { position: 4, defaultNum: 100 },
  { position: 3, defaultNum: 100 },
  { position: 0, defaultNum: 100 },
  { position: 0, defaultNum: 100 },
];

export function addSettings(world: World): void {
  const setting = (id: number, value: string, comment: string) =>
    world.add('Config', { id, value, comment });
  setting(0, VERSION, '数据表版本');
  setting(43, '0', '一键扫荡秘境的VIP等级');
  setting(44, '2', '秘境每日可购买次数');
  setting(48, '1:1|2:2|3:3|4:4|5:5|6:6|7:7|8:8', '装备部位显示顺序');
  setting(56, '0', '显示奇遇提示的引导步骤');
  setting(60, '10401:10|10201:5000', '膜拜一次的奖励');
  setting(63, '3', '每日膜拜次数');
  setting(64, '3', '多人首领挑战次数上限');
  setting(67, '2', '宗门副本每日挑战次数');
  setting(68, '60', '宗门副本每场秒数');
  setting(93, String(BEAST_MINUTES), '宗门神兽开放分钟数');
  setting(66, '60000', '退出首领后的冷却毫秒');
  setting(102, '10020:1', '七宝塔重置消耗');
  setting(108, '50:100:500|5:10:20|0:0:1', '红包可选的元宝、个数，以及是否下红包雨');
  setting(112, '10101:20', '召唤宗门成员参战的消耗');
  setting(113, '60', '召唤宗门成员参战的冷却秒数');
  setting(114, '10101:20', '召唤宗门成员的消耗');
  setting(115, '60', '召唤宗门成员的冷却秒数');
  setting(116, '2', 'VIP首领每日次数');
  setting(126, '1', '结束后展示灵狐的对话');
  setting(127, '10', '刷新派遣任务的元宝');
  setting(128, '50', '刷新高品质派遣任务的元宝');
  setting(130, '10', '每日派遣次数');
  setting(131, '10', '竞技场每日恢复次数上限');
  setting(132, '5', '多人首领每日恢复次数上限');
  setting(134, '3', '每日免费刷新派遣任务次数');
  setting(135, '0.5', '快速完成派遣每分钟的元宝');
  setting(139, '仙门新秀', '限时称号');
  setting(141, '110', '开始显示首充的主线任务');
  setting(142, '20', '地宫每次最多获得的首领宝箱');
  setting(143, '0', '成长基金货币：0为元宝，1为人民币（基金表价格随之以元计）；兼选欢迎界面背景');
  bags.forEach((bag, index) => {
    world.add('Backpack', { id: index + 1, max: 300, ...bag });
  });
}
