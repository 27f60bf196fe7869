import type { World } from './World';

export function addRunes(world: World): void {
  world.add('GodRune', {
    id: '40101',
    name: '破军符',
    describe: '蕴含破军星力的神符。',
    equipPart: 1,
    partName: '攻',
    level: 1,
    rareLevel: 4,
    devourExp: 50,
    url: 'rune4',
  });
  const rune = { runeId: '40101', atk: 15, hp: 100 };
  world.add('GodRuneStrengthen', { id: 1, ...rune, strengthenLevel: 1, exp: 100, totalExp: 0 });
  world.add('GodRuneStrengthen', {
    id: 2,
    ...rune,
    strengthenLevel: 2,
    atk: 22,
    exp: 200,
    totalExp: 100,
  });
}
