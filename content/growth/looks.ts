import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import type { LevelCost, Look, Pair } from '#tables/columns';
import type { World } from '../World';
import { fashions, treasures, weaponLooks } from './lookNames';

const { lookPill, formation } = growthLines;

/** Levels from which on an outfit or weapon has stronger light effects */
const GRANDER = [3, 6] as const;
/** Levels of an outfit, weapon or treasure, each with the number of pills allowed from that level on */
const pillLimits: Pair[] = [
  [1, 1],
  [4, 2],
  [7, lookPill.steps],
];

/**
 * Formations of magic treasures, each with the attribute that every level increases by one percent. Less than that
 * would add no combat power.
 */
const formations = [
  { name: '三才阵', share: 'harmAdd' },
  { name: '五行阵', share: 'harmReduce' },
  { name: '周天阵', share: 'critAdd' },
] as const;
const MEMBERS = 3;

export function addLooks(world: World): void {
  fashions.forEach(({ figure, ...look }, index) => {
    world.add('Fashion', { ...rowOf('fashion', figure, look, index), url: figure });
    world.add('FashionDevelop', pillsOf(look, index));
  });
  weaponLooks.forEach(({ figure, ...look }, index) => {
    world.add('Phantommartial', { ...rowOf('huanwu', figure, look, index), bg: figure });
    world.add('PhantommartialDevelop', pillsOf(look, fashions.length + index));
  });
  treasures.forEach(({ figure, ...look }, index) => {
    world.add('Fabao', { ...rowOf('fabao', figure, look, index), bg: figure });
    const before = fashions.length + weaponLooks.length;
    world.add('FabaoDevelop', pillsOf(look, before + index));
  });
  formations.forEach(addFormation(world));
}

interface Named {
  id: number;
  name: string;
  item: string;
}

/** Returns a row with the attributes of one level, because screens multiply them by the level. */
function rowOf(
  line: 'fashion' | 'huanwu' | 'fabao',
  figure: string,
  { id, name, item }: Named,
  index: number,
) {
  const { material, steps, price } = growthLines[line];
  return {
    id,
    name,
    item: [item, 1] as const,
    limit: steps,
    specialEffect: GRANDER.map((level): Look => [level, `${figure}_${level}`]),
    upgradeItems: Array.from({ length: steps - 1 }, (_, step): LevelCost => {
      return [step + 2, material, price(step + 2)];
    }),
    ...gainsAt(line, index + 1, 1),
  };
}

const pillsOf = ({ id, name }: Named, index: number) => ({
  id,
  name,
  item: [lookPill.material, 1] as const,
  limit: pillLimits,
  ...gainsAt('lookPill', index + 1, 1),
});

const addFormation =
  (world: World) =>
  ({ name, share }: (typeof formations)[number], index: number): void => {
    const group = index + 1;
    const members = treasures.slice(MEMBERS * index, MEMBERS * group).map(({ id }) => id);
    for (let level = 1; level <= formation.steps; level++) {
      world.add('FabaoFate', {
        id: 100 * group + level,
        fzLv: level,
        group,
        name,
        fabao: members,
        // The first level has no price, because it requires the treasures themselves.
        item: [formation.material, formation.price(level)],
        level,
        [share]: level / 100,
      });
    }
  };
