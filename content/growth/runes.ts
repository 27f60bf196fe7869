import { ScreenId } from '#framework/core/ScreenId';
import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { UseKind } from '#tables/items/UseKind';
import type { ItemPicture } from '#tools/art/icons/items';
import { runePieces } from '#tools/art/icons/runePieces';
import { fromMonsters } from '../items';
import type { World } from '../World';

const { rune: strengthen, runeRefine: refine } = growthLines;

/** Names of the rune slots 1 to 5 */
const parts = [
  { name: '玄甲纹', partName: '守', picture: 'rune', describe: '玄龟负山，坚不可摧。' },
  { name: '破军纹', partName: '攻', picture: 'runeblade', describe: '蕴含破军星力，锋芒毕露。' },
  { name: '惊雷纹', partName: '雷', picture: 'runebolt', describe: '雷霆一击，直取要害。' },
  { name: '流风纹', partName: '风', picture: 'runewind', describe: '身随风动，进退自如。' },
  { name: '长生纹', partName: '生', picture: 'runelife', describe: '生生不息，血气长存。' },
] as const;

/**
 * Grades of runes by rarity, from 2 on: name, share of the highest attributes, and experience for the rune that
 * consumes it
 */
const grades = [
  { grade: '凡', share: 0.4, devourExp: 50 },
  { grade: '灵', share: 0.6, devourExp: 100 },
  { grade: '玄', share: 0.8, devourExp: 200 },
  { grade: '仙', share: 1, devourExp: 400 },
  { grade: '神', share: 1.25, devourExp: 800 },
] as const;
const LOWEST = 2;
const HIGHEST = LOWEST + grades.length - 1;
/** Lowest rarity of runes that can be refined. Other runes do not consume them. */
const REFINED = 5;

const runeId = (part: number, rarity: number): string =>
  String(40001 + 100 * part + rarity - LOWEST);

/**
 * Number of stages between simple runes as rewards. After the feature is unlocked, the hero gets one for each slot, so
 * that there is something to upgrade.
 */
const STAGES_BETWEEN = 5;
export function firstRuneOf(stage: number): string | undefined {
  const part = 1 + (stage - strengthen.opens) / STAGES_BETWEEN;
  return Number.isInteger(part) && parts[part - 1] ? runeId(part, LOWEST + 1) : undefined;
}

const fragmentId = (rune: string, fragment: number): string => `${rune}${fragment}`;
type RuneRarity = keyof typeof runePieces;
const PIECES = ['一', '二', '三', '四', '五'];

/**
 * Returns the rune fragments that a boss for several players drops. Each of these bosses drops fragments for a
 * different slot.
 */
export function fragmentOf(boss: number, rarity: number): ItemCount {
  const known = Math.min(rarity, HIGHEST);
  const fragment = 1 + (Math.floor(boss / parts.length) % runePieces[known as RuneRarity]);
  return [fragmentId(runeId(1 + (boss % parts.length), known), fragment), 1];
}

const pills: readonly (readonly [id: string, experience: number, picture: ItemPicture])[] = [
  ['13701', 50, 'runepill1'],
  ['13702', 200, 'runepill2'],
  ['13703', 1000, 'runepill3'],
  ['13704', 3000, 'runepill4'],
];

export function addRunes(world: World): void {
  parts.forEach((_, index) => {
    for (let rarity = LOWEST; rarity <= HIGHEST; rarity++) addRune(world, index + 1, rarity);
  });
  addMaterials(world);
}

export const fromBosses = `arena:神纹争夺:${ScreenId.ARENA}:setTab:2|boss:多人首领:${ScreenId.BOSS}:setTab:1|challengefuben:组队副本:${ScreenId.CHALLENGE_FUBEN}:setTab:1`;

function addRune(world: World, part: number, rarity: number): void {
  const id = runeId(part, rarity);
  const { name, partName, picture, describe } = parts[part - 1]!;
  const { grade, share, devourExp } = grades[rarity - LOWEST]!;
  const url = `${picture}${rarity}`;
  world.add('GodRune', {
    id,
    name: `${grade}·${name}`,
    describe,
    equipPart: part,
    partName,
    level: 1,
    rareLevel: rarity,
    devourExp,
    url,
    getUrl: fromBosses,
    compose: addFragments(world, id, { name: `${grade}·${name}`, rarity, url }),
  });
  let totalExp = 0;
  for (let level = 1; level <= strengthen.steps; level++) {
    const exp = level < strengthen.steps ? strengthen.price(level + 1) : 0;
    world.add('GodRuneStrengthen', {
      id: 100 * Number(id) + level,
      runeId: id,
      strengthenLevel: level,
      ...gainsOf('rune', part, share, level),
      exp,
      totalExp,
    });
    totalExp += exp;
  }
  if (rarity < REFINED) return;
  for (let step = 1; step <= refine.steps; step++) {
    world.add('GodRuneRefine', {
      id: 100 * Number(id) + step,
      runeId: id,
      rareLevel: rarity,
      refineLevel: step,
      ...gainsOf('runeRefine', part, share, step),
      item: [
        [id, copiesFor(step)],
        [refine.material, refine.price(step)],
      ],
    });
  }
}

function addFragments(
  world: World,
  rune: string,
  { name, rarity, url }: { name: string; rarity: number; url: string },
): string[] {
  const count = runePieces[rarity as RuneRarity];
  return Array.from({ length: count }, (_, index) => {
    const id = fragmentId(rune, index + 1);
    const picture = `${url}_${index + 1}` as ItemPicture;
    world.add('Item', {
      id,
      name: `${name}碎片${PIECES[index]}`,
      describe: `集齐${count}块不同的碎片，可合成神纹「${name}」。`,
      type: UseKind.RUNE_FRAGMENT,
      itemType: 4,
      rareLevel: rarity,
      maxStack: 99,
      level: 1,
      url: picture,
      dropUrl: picture,
      getUrl: fromBosses,
      useUrl: `${ScreenId.ARENA}:setTab:2`,
    });
    return id;
  });
}

/** Returns the number of copies of the same rune that a refinement consumes, from one to three. */
const copiesFor = (step: number): number => Math.ceil(step / 4);

/** Returns the attributes of a rune by rarity and level. Each level visibly adds something, even to small values. */
function gainsOf(line: 'rune' | 'runeRefine', part: number, share: number, step: number) {
  const { steps } = growthLines[line];
  const full = Object.entries(gainsAt(line, part, steps));
  return Object.fromEntries(
    full.map(([name, gain]) => [name, Math.floor(step * Math.max(1, (share * gain) / steps))]),
  );
}

function addMaterials(world: World): void {
  const add = (row: Parameters<typeof world.add<'Item'>>[1] & { url: ItemPicture }) =>
    world.add('Item', { level: 1, dropUrl: row.url, getUrl: fromMonsters, ...row });
  pills.forEach(([id, addMoney, url], index) => {
    add({
      id,
      name: `${grades[index]!.grade}品纹丹`,
      describe: `神纹吞噬后获得${addMoney}点强化经验。`,
      type: UseKind.RUNE_MATERIAL,
      itemType: 4,
      rareLevel: LOWEST + index,
      // Each pill has a slot of its own in the bag, because runes consume them one by one.
      maxStack: 1,
      addMoney,
      url,
      useUrl: `${ScreenId.GOD_RUNE}:setTab:1`,
    });
  });
  add({
    id: refine.material,
    name: '精炼原石',
    describe: '精炼仙品及以上神纹的材料。',
    type: UseKind.MATERIAL,
    rareLevel: 5,
    maxStack: 9999,
    url: 'runeore',
    useUrl: `${ScreenId.GOD_RUNE}:setTab:2`,
  });
}
