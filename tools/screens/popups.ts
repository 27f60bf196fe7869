import { mediatorExec } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { showBianqian, showGetRewards } from '#framework/modules/popups';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';

const items = (text: string) => singleton(GoodsConfigParse).getItemsByStr(text) as ItemVO[];
const loot = '10201:1000;10003:2;10004:1;10005:1;10002:30;10101:50;11401:1;10007:3;10006:5';
const open = (id: number, method: string, ...args: unknown[]) =>
  mediatorExec(id, false, method, true, ...args);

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

/** The popups that many screens share, opened with what they show in the game. */
export const popups: Readonly<Record<string, () => void>> = {
  获得物品: () => showGetRewards(items(loot)),
  奖励预览: () => open(359, 'updateReward', items(loot)),
  角色属性: () => open(338, 'updateShuxing', attributes, '角色属性'),
  玩法说明: () => open(345, 'showHelp', 304, 0),
  游戏公告: () => open(350, 'updateContent', announcement),
  广播: () => {
    for (const name of ['云无尘', '林小棠'])
      open(305, 'showNotice', `恭喜${name}击败赤炎魔君，获得同心戒！`);
  },
  贵族专享: () => open(227, 'setData', '10005', $DD.VIP[2]),
  我要变强: () => showBianqian(324),
  图解: () =>
    open(381, 'showHelp', {
      title: '冲榜说明',
      imgUrl: 'resource/loading_new.jpg',
      btnName: '确 定',
    }),
  新技能: () => open(312, 'showActivation', 'm_skill', 'p/skill/frost.png', '获得寒冰诀', 1),
  新灵宠: () => open(312, 'showActivation', 'm_pet', 'pet_01_ui', '获得九尾灵狐', 2),
};
