/*
 * Adds a row for each ranking list, with the texts that its page shows. The id comes from
 * RankList, while the order of the tabs comes only from the position in the array.
 */
import { RankList } from '#tables/arena/RankList';
import type { World } from '../World';

/** Rankings in the order of their tabs. Links from other screens use the position in this list. */
const lists: readonly (readonly [id: number, name: string, value: string, entry: string])[] = [
  [RankList.POWER, '战力榜', '我的战力', '战力 {0}'],
  [RankList.LEVEL, '等级榜', '我的等级', '{0}级'],
  [RankList.EQUIPMENT, '装备榜', '装备战力', '装备战力 {0}'],
  [RankList.GEMS, '宝石榜', '宝石总等级', '宝石 {0}级'],
  [RankList.MOUNT, '坐骑榜', '坐骑等级', '坐骑 {0}级'],
  [RankList.PET, '红颜榜', '红颜等级', '红颜 {0}级'],
  [RankList.STAGES, '关卡榜', '通关', '第{0}关'],
  [RankList.ARENA, '竞技榜', '我的战力', '战力 {0}'],
  [RankList.TOWER, '通天榜', '通天塔', '第{0}层'],
  [RankList.FORMATION, '万杀榜', '万杀阵', '斩敌 {0}'],
  [RankList.DUEL, '对决榜', '对决积分', '积分 {0}'],
];

export function addRanks(world: World): void {
  // The position counts from 0, so inserting or moving an entry shifts the tabs after it.
  lists.forEach(([id, name, myRank, icon], sorting) => {
    world.add('Rank', { id, sorting, name, myRank, icon });
  });
}
