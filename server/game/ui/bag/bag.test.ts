import { expect, it } from 'vitest';
import { features } from '#server/features';
import { ServerBed } from '../../../../test/serverBed';

it('a new role finds its first gear in the bag, a player also what was given meanwhile', () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  const gear = () => yun.ask(1050, { roleId: yun.player.id }).bagDto![1]!.itemDTO!;
  expect(gear()).toMatchObject([{ itemId: '20101' }, { itemId: '20201' }]);
  yun.leave();
  bed.game.goods.give(yun.player, [['20301', 1]]);
  yun.login();
  expect(gear()).toHaveLength(3);
});

it('"@ rich" brings something of every kind', () => {
  const yun = new ServerBed(features).join();
  yun.type('@ rich');
  const bags = yun.ask(1050, { roleId: yun.player.id }).bagDto!;
  expect(bags.filter(({ itemDTO = [] }) => itemDTO.length === 0)).toEqual([]);
  expect(yun.player.role.level).toBe(100);
});
