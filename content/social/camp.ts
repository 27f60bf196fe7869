import { heroAt } from '#tables/balance/curve';
import type { World } from '../World';

const camps = ['青云宗', '天剑门', '逍遥谷'];

/** Offices of a camp: head, two deputies, deacons and members. */
const offices = [
  { name: '宗主', limit: 1, share: 0.08, income: 0.2 },
  { name: '副宗主', limit: 1, share: 0.05, income: 0.1 },
  { name: '副宗主', limit: 1, share: 0.05, income: 0.1 },
  { name: '执事', limit: 5, share: 0.03, income: 0.05 },
  { name: '弟子', limit: 0, share: 0, income: 0 },
];
/** Level of an average hero. Holders of an office gain a share of the attributes of such a hero. */
const OFFICE_LEVEL = 60;

/**
 * Gifts for the total of a member's donations to the camp. The first one is reached on the first day, the last one
 * after a month.
 */
const gifts: readonly (readonly [contribution: number, rewards: string])[] = [
  [20, '10008:1'],
  [80, '10201:20000'],
  [200, '10008:2'],
  [400, '10009:1'],
  [700, '10201:100000'],
  [1100, '10009:2'],
  [1700, '10201:300000'],
  [2400, '10009:5'],
];

export function addCamp(world: World): void {
  camps.forEach((name, index) => {
    world.add('TribeType', { id: index + 1, name });
  });
  const { hp, atk, def } = heroAt(OFFICE_LEVEL);
  offices.forEach(({ share, ...office }, index) => {
    const gains = { hp: share * hp, atk: share * atk, def: share * def };
    world.add('Leader', { id: index + 1, ...office, ...gains });
  });
  world.add('Donate', { id: 1, price: '21000', fame: 10, contribution: 10, limit: 5 });
  world.add('Donate', { id: 2, price: '20:1|50:6|100:11', fame: 20, contribution: 20, limit: 20 });
  gifts.forEach(([price, rewards], index) => {
    world.add('DonateRewards', { id: index + 1, price, rewards });
  });
}
