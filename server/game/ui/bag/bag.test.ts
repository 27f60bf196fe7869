/*
 * Checks what a new player's bag contains, and how far "@ rich" fills the bags. Both tests read
 * the bags through request 1050, as a client does.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { BagType } from '#tables/items/BagType';
import { ServerBed } from '../../../../test/serverBed';

it("puts the first gear into a new player's bag, and keeps later gifts", () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  // Bags come in the order of the BagType values, and the second one holds gear.
  const gear = () => yun.ask(1050, { roleId: yun.player.id }).bagDto![1]!.itemDTO!;
  expect(gear()).toMatchObject([{ itemId: '20101' }, { itemId: '20201' }]);
  yun.leave();
  bed.game.goods.give(yun.player, [['20301', 1]]);
  yun.login();
  // Two first pieces and one gift make three. Five would mean that the login gave the first gear
  // again.
  expect(gear()).toHaveLength(3);
});

it('the developer command "@ rich" fills the bag, but always leaves room for ten prizes', () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  yun.type('@ rich');
  // The second run meets bags that are already filled, and must leave room as well.
  yun.type('@ rich');
  const { PROPS, EQUIPMENT, GEMS, RUNES, PET_EQUIPMENT } = BagType;
  for (const bagType of [PROPS, EQUIPMENT, GEMS, RUNES, PET_EQUIPMENT]) {
    expect(bed.game.goods.roomIn(yun.player, bagType)).toBeGreaterThan(10);
  }
  const bags = yun.ask(1050, { roleId: yun.player.id }).bagDto!;
  expect(bags.filter(({ itemDTO = [] }) => itemDTO.length === 0)).toEqual([]);
  expect(yun.player.role.level).toBe(100);
});
