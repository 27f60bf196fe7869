import { ScreenId } from '#framework/core/ScreenId';
import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import type { LevelCost, Look, Pair } from '#tables/columns';
import { fashions, treasures, weaponLooks } from './lookNames';
import { unlockWithRebirth } from './unlocks';
import type { World } from './World';

const { lookPill, formation } = growthLines;

/** From these levels on a look is shown in more and more light. */
export const GRANDER = [3, 6] as const;
/** How many pills a look eats from which level on. */
const pillLimits: Pair[] = [
  [1, 1],
  [4, 2],
  [7, lookPill.steps],
];

/** What each level of a formation gives; less than a hundredth has no power. */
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
  openScreens(world);
}

interface Named {
  id: number;
  name: string;
  item: string;
}

/** Screens multiply it by the level, so it holds what one level gives. */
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
        // Nobody pays for the first level, which asks for the treasures alone.
        item: [formation.material, formation.price(level)],
        level,
        [share]: level / 100,
      });
    }
  };

function openScreens(world: World): void {
  unlockWithRebirth(world, 1, {
    id: 121,
    name: '时装',
    functionId: [ScreenId.QUIT_BTN_VIEW, 'm_fashion'],
    opens: [ScreenId.FASHION],
    icon: 'fashion',
  });
  unlockWithRebirth(world, 1, {
    id: 122,
    name: '幻武',
    functionId: [ScreenId.HUANWU],
    opens: [ScreenId.HUANWU],
  });
  unlockWithRebirth(world, 2, {
    id: 163,
    name: '法宝',
    functionId: [ScreenId.QUIT_BTN_VIEW, 'm_fabao'],
    opens: [ScreenId.FABAO],
    icon: 'fabao',
  });
}
