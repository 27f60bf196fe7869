import type { World } from './World';

const SPECIAL = 3;
const HERO_LEVEL = 2;

export function addTitles(world: World): void {
  world.add('Title', {
    id: 1,
    sort: SPECIAL,
    limit: HERO_LEVEL,
    value: [10],
    url: 'title1',
    titleActivate: 3501,
    hp: 200,
    atk: 10,
  });
}
