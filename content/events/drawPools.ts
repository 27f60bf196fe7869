import type { GrowthLine } from '#tables/balance/GrowthLine';
import { type GrowthName, growthLines } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { godCards } from '../growth/godBook';
import { rarestLooks } from '../growth/lookNames';
import { mounts } from '../growth/mountNames';
import { HUNT_CHEST } from '../items';

/** A possible prize of a draw. */
export interface Prize {
  rarity: number;
  /** Number of times that the prize is drawn in a hundred draws. */
  weight: number;
  /** Item and count. Missing for a piece of equipment, whose grade is that of the hero. */
  goods?: ItemCount;
}

/** Value in diamonds of the material that a hero gets in a day for one kind of upgrade. */
const DAY_OF_LINE = 350;

/** Returns material for a kind of upgrade with a total value of `worth` diamonds. */
function materialWorth(worth: number, name: GrowthName): ItemCount {
  const { material, supply }: GrowthLine = growthLines[name];
  return [material as string, Math.max(1, Math.round((worth * supply(1)) / DAY_OF_LINE))];
}

const some = (worth: number, ...names: GrowthName[]) =>
  names.map((name) => materialWorth(worth, name));
const gear = undefined;

/** Returns the prizes of a rarity. `chance` is that of the whole rarity, which its prizes share equally. */
const tier = (rarity: number, chance: number, all: readonly (ItemCount | undefined)[]): Prize[] =>
  all.map((goods) => ({ rarity, weight: chance / all.length, ...(goods && { goods }) }));

const callsOfPets = ['10004', '12017'] as const;
const callsOfMounts = mounts.slice(-2).map(({ item }) => item);

const ofHunt: readonly Prize[] = [
  ...tier(
    6,
    1,
    rarestLooks.map(({ item }): ItemCount => [item, 1]),
  ),
  ...tier(5, 7, [
    [HUNT_CHEST, 1],
    ...[...callsOfPets, ...callsOfMounts].map((id): ItemCount => [id, 1]),
    ...some(60, 'clue', 'formation', 'god', 'weapon'),
  ]),
  ...tier(4, 32, [
    gear,
    ...some(
      20,
      'body',
      'meridian',
      'petLook',
      'mountSkin',
      'fashion',
      'huanwu',
      'fabao',
      'godBook',
    ),
  ]),
  ...tier(3, 60, some(8, 'star', 'pet', 'mount', 'spirit')),
];

const cards = (rarity: number, chance: number) =>
  tier(
    rarity,
    chance,
    godCards.filter((card) => card.rarity === rarity).map(({ id }): ItemCount => [id, 1]),
  );

/** Prizes of the treasure hunt and of the sky pavilion, the best ones first. */
export const drawPools = [ofHunt, [...cards(5, 5), ...cards(4, 30), ...cards(3, 65)]] as const;
