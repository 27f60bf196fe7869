import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';

const items = (text: string) => singleton(GoodsConfigParse).getItemsByStr(text) as ItemVO[];
const loot = '10201:1000;10003:2;10004:1;10005:1;10002:30;10101:50;11401:1;10007:3;10006:5';

const attributes = {
  hp: 12800,
  atk: 960,
  def: 430,
  crit: 120,
  hit: 0,
  critAdd: 0.07,
  harmAdd: 0.5,
};
const announcement = `各位道友：

本服将于今日22:00进行维护，预计30分钟。维护期间无法登录，请提前下线。

维护补偿将通过邮件发放，感谢道友的支持！`;

type Call = readonly [screen: number, method: string, ...args: unknown[]];

/** Popups that many screens of the game share, by name, with example data. */
const calls: Readonly<Record<string, () => Call>> = {
  获得物品: () => [ScreenId.GET_REWARDS, 'setData', items(loot)],
  奖励预览: () => [ScreenId.REWARD_ITEM, 'updateReward', items(loot)],
  角色属性: () => [ScreenId.SHUXING_INFO, 'updateShuxing', attributes, '角色属性'],
  玩法说明: () => [ScreenId.RULE, 'showHelp', ScreenId.EQUIP, 0],
  游戏公告: () => [ScreenId.GAME_CONTENT, 'updateContent', announcement],
  广播: () => [ScreenId.LABA, 'showNotice', '恭喜云无尘击败赤炎魔君，获得同心戒！'],
  贵宾专享: () => [ScreenId.VIP_TIP, 'setData', '10005', $DD.VIP[2]],
  我要变强: () => [ScreenId.BIANQIANG, 'showData', ScreenId.CHALLENGE_FUBEN],
  图解: () => [
    ScreenId.IMAGE_TIP,
    'showHelp',
    { title: '冲榜说明', imgUrl: 'resource/loading_new.jpg' },
  ],
  新技能: () => [
    ScreenId.PETACTIVATION,
    'showActivation',
    'm_skill',
    'p/skill/frost.png',
    '获得寒冰诀',
    1,
  ],
  新灵宠: () => [ScreenId.PETACTIVATION, 'showActivation', 'm_pet', 'pet_01_ui', '获得九尾灵狐', 2],
};
export const popups = Object.keys(calls);

/** Opens a popup. Returns the id of its screen. */
export function openPopup(name: string): number {
  const [screen, method, ...args] = calls[name]!();
  mediatorExec(screen, false, method, true, ...args);
  return screen;
}
