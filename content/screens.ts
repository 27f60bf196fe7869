/*
 * Fills three tables with rows about screens: the layer that holds each screen with its help
 * pages, and two lists of screens where a weak or beaten hero can grow stronger. addScreens is the
 * entry point, and each of its steps writes to a table of its own in the same World. A help text
 * reaches the tables only if screensOfLayer lists its screen.
 */
import { ScreenId } from '#framework/core/ScreenId';
import { LayerId } from '#framework/layers/LayerId';
import { MAX_LEVEL } from '#tables/balance/levels';
import type { WayPicture } from '#tools/art/icons/ways';
import { levelFrom } from './openings';
import texts from './result-texts.json';
import { screensOfLayer } from './screensOfLayer';
import type { World } from './World';

/** Adds all screens with their help pages. */
export function addScreens(world: World): void {
  addModules(world);
  addWaysToGrow(world);
  addHelpAfterLoss(world);
}

/** Help texts by screen. Each text is a page. */
const help: Partial<Record<number, string[]>> = {
  [ScreenId.EQUIP]: [
    '强化可提升部位属性，更换装备后强化等级保留。',
    '每个部位最多可镶嵌四颗宝石。',
    '升星可按比例提升装备属性。',
  ],
  [ScreenId.FUBEN_MATERIALS]: [
    '每组秘境每日可免费挑战2次，层数越高，收益越多。周六与周日收益双倍。',
    '派遣仙神完成任务，归来后领取奖励。在外的仙神不能再次派遣。',
    '击杀地宫首领可获得宝箱。中途断线可免费返回。',
  ],
  [ScreenId.CHALLENGE_FUBEN]: [
    '七宝塔共七层，逐层挑战，通关可领取大奖，前十次大奖翻倍。每日可免费重置一次，再次重置需消耗七宝令。',
    '三人组队挑战，可匹配队友或邀请好友。伤害最高者另有奖励。',
    '限时之内，斩敌越多排名越高，每日零点按最好成绩发放排名奖励。',
    '三人合力守护仙灵，坚守的波数越多，奖励越丰厚。',
  ],
  [ScreenId.GOD_RUNE]: [
    '每个部位可穿戴一枚神纹，品质越高，属性越强。',
    '吞噬纹丹与同部位、品质不高于自身的神纹，可提升强化等级。仙品及以上的神纹不会被吞噬。',
    '仙品及以上的神纹可消耗同名神纹与精炼原石进行精炼。',
  ],
  [ScreenId.SKILL]: ['技能等级不能超过角色等级。', '经脉需按顺序逐一打通。'],
  [ScreenId.CAMP_BOSS]: [texts[3004]],
  [ScreenId.CAMP_FUBEN]: [texts[3005]],
};

function addModules(world: World): void {
  for (const [layer, ids] of Object.entries(screensOfLayer)) {
    for (const id of ids) {
      // The pages share one string with | between them, so three texts become "a|b|c" and no text
      // may contain that character. A screen without help gets an empty string.
      world.add('Function', { id, containerID: Number(layer), des: help[id]?.join('|') ?? '' });
    }
  }
  // This screen no longer exists, but the client still closes it.
  world.add('Function', { id: 242, containerID: LayerId.MODAL_PANELS });
}

/** Adds the advice for heroes who are too weak for a dungeon. */
function addWaysToGrow(world: World): void {
  const way = (icon: WayPicture, panel: number) => {
    // Counts the rows added so far, so in an empty table the calls below get the ids 1 to 5 in
    // their order.
    const id = world.of('Strength').length + 1;
    const linkPanel = String(panel);
    world.add('Strength', {
      id,
      group: ScreenId.CHALLENGE_FUBEN,
      icon,
      linkPanel,
      title: '我要变强',
    });
  };
  way('first', ScreenId.FIRST_CHARGE);
  way('equip', ScreenId.EQUIP);
  way('skill', ScreenId.SKILL);
  way('pet', ScreenId.PET);
  way('mount', ScreenId.MOUNT);
}

/** Advice after a lost fight. Every feature that makes the hero stronger needs an entry. */
const helpAfterLoss: { name: string; icon: WayPicture; screen: number }[] = [
  { name: '更换装备', icon: 'bag', screen: ScreenId.ROLE },
  { name: '强化装备', icon: 'equip', screen: ScreenId.EQUIP },
  { name: '修炼技能', icon: 'skill', screen: ScreenId.SKILL },
  { name: '提升坐骑', icon: 'mount', screen: ScreenId.MOUNT },
  { name: '培养红颜', icon: 'pet', screen: ScreenId.PET },
  {
    name: '穿戴神纹',
    icon: 'godrune',
    screen: ScreenId.GOD_RUNE,
  },
];

function addHelpAfterLoss(world: World): void {
  helpAfterLoss.forEach(({ name, icon, screen }, index) => {
    // The advice has no upper limit of its own: it begins at the level that levelFrom gives for
    // the screen and lasts up to MAX_LEVEL.
    const lvl = [levelFrom(screen), MAX_LEVEL] as const;
    // Ids follow the order of the list, so an entry inserted in the middle renumbers those after
    // it.
    world.add('Result', { id: index + 1, name, icon, lvl, link: screen });
  });
}
