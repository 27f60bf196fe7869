import { ScreenId } from '#framework/core/ScreenId';
import { CLUES_OF_WEAPON, growthLines } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { Gift } from '#tables/items/gifts';
import { TaskEvent } from '#tables/task/TaskEvent';
import { looksOfTales } from './growth/lookNames';
import type { Place } from './linkTo';

/** Last main task of a chapter. Its name tells a part of the story. */
interface Tale extends Place {
  name: string;
  event: number;
  values: readonly number[];
  /** Items that the player needs for the task. The stage before it gives them as a reward. */
  gift?: ItemCount;
}

const fox = (name: string, level: number): Tale => ({
  name,
  event: TaskEvent.PET,
  values: [level],
  screen: ScreenId.PET,
});
const boss = (name: string, number: number): Tale => ({
  name,
  event: TaskEvent.LONE_BOSS,
  values: [number, 1],
  screen: ScreenId.BOSS,
  tab: 0,
});
/** Returns the task to summon a mount, for which the region's boss has dropped the items. */
const mount = (name: string, id: number): Tale => ({
  name,
  event: TaskEvent.CALL_MOUNT,
  values: [id, 1],
  screen: ScreenId.MOUNT,
  tab: 1,
});
const weapon = (name: string, { id, item }: { id: number; item: string }): Tale => ({
  name,
  event: TaskEvent.LOOK,
  values: [id, 1],
  screen: ScreenId.HUANWU,
  gift: [item, 1],
});
const deed = (name: string, event: number, count: number, screen: number, tab?: number): Tale => ({
  name,
  event,
  values: [count],
  screen,
  tab,
});

const { fan, sword, flute } = looksOfTales;
const { clue } = growthLines;

/**
 * Tasks from the third chapter on, three for each region. The last one of a region gives a new mount or weapon skin.
 * All tasks need only features that were unlocked long before, and no other players.
 */
// biome-ignore format: one task a line, so that the story can be read from top to bottom.
export const tales: readonly Tale[] = [
  mount('唤来七彩祥云，离开青云山', 2),

  fox('带灵狐踏云修行，升到4级', 4),
  deed('登上通天塔第10层，远眺虎尊', TaskEvent.TOWER, 10, ScreenId.TOWER),
  mount('虎尊认出故人，唤来仙鹤相送', 3),

  deed('雾里有人唤你，完成1次奇遇', TaskEvent.ENCOUNTER, 1, ScreenId.ADVENTURE),
  deed('白骨滩阴寒，打通3处穴位', TaskEvent.MERIDIAN, 3, ScreenId.SKILL, 1),
  mount('取回渡河的记忆，唤来猛虎', 4),

  boss('重回旧战场，战胜熔岩巨灵', 5),
  { ...deed('借裂谷熔岩，唤醒1件神武', TaskEvent.DIVINE_WEAPON, 1, ScreenId.SKILL, 2), gift: [clue.material, CLUES_OF_WEAPON * clue.price(1, 1)] },
  mount('百年大火已熄，唤来赤焰灵狐', 5),

  deed('同门冰封未醒，向宗门捐献求援', TaskEvent.DONATION, 1, ScreenId.CAMP_LOBBY, 1),
  deed('替同门带话，给好友送1份礼', TaskEvent.GIFT, 1, ScreenId.FRIEND),
  mount('冰雪消融，唤来踏火麒麟', 6),

  { ...deed('陶妖引路，去地宫寻宝1次', TaskEvent.PALACE, 1, ScreenId.FUBEN_MATERIALS, 2), gift: ['10031', 1] },
  deed('古国武士不服，竞技场胜5场', TaskEvent.ARENA, 5, ScreenId.ARENA),
  mount('沙漏重新流动，唤来净世莲台', 7),

  boss('雷声里练剑，战胜怒雷蛟王', 8),
  deed('引天雷入阵，闯1次万杀阵', TaskEvent.FORMATION, 1, ScreenId.CHALLENGE_FUBEN, 2),
  mount('蛟君留下好酒，唤来醉仙葫芦', 8),

  { ...deed('百妖集真假难辨，去寻宝1次', TaskEvent.DRAW, 1, ScreenId.TREASURE_HUNT), gift: [Gift.COMPASS, 1] },
  fox('灵狐只认真的你，陪它升到40级', 40),
  weapon('摘下千张假面，执起芭蕉宝扇', fan),

  boss('战胜残剑之灵，问谁松了手', 10),
  deed('拼起断剑，打造30次神装', TaskEvent.FORGE, 30, ScreenId.GOD_EQUIPS),
  weapon('剑灵归鞘，执起冰魄长剑', sword),

  boss('斩落焚天炎君，断魔君一臂', 11),
  fox('大战前夜，陪灵狐修到55级', 55),
  weapon('故事讲完，吹着笛回青云山', flute),
];
