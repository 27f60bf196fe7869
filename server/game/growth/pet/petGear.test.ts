/*
 * Checks on a test server how pieces of pet gear are merged and worn. The table cases write the
 * worn tier straight into the player's record, put pieces into the bag, send request 1777, and
 * then compare the reply, the bag and the record. The last case checks the bonus that a full set
 * gives to the pet's energy.
 */
import { expect, it } from 'vitest';
import { petGearId } from '#tables/balance/growth';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';
import { petGrowth } from './petGrowth';

const SLOT = 1;

useOwnServer();

/**
 * Each case has the tier that the pet wears and the numbers of pieces in the bag, beginning with those of tier 1. The
 * expected tier and numbers follow.
 */
it.each([
  ['an empty slot takes the only piece', 0, [1], 1, [0]],
  ['an empty slot takes the best that can be composed', 0, [9], 3, [0]],
  ['the worn piece counts as one of three', 2, [0, 2], 3, [0, 0]],
  ['as few pieces as possible are used up', 2, [0, 5], 3, [0, 3]],
  ['the highest pieces are used up first', 1, [8, 2], 3, [6, 0]],
  ['a better piece from the bag replaces the worn one', 1, [1, 0, 1], 3, [2, 0, 0]],
  ['too few pieces change nothing', 3, [1], undefined, [1]],
])('composes pet gear: %s', (_, worn, pieces, reached, left) => {
  const { goods } = bed.game;
  const { gear } = petGrowth(yun.player);
  // Tier 0 stands for an empty slot, which has no entry in the record.
  if (worn > 0) gear[SLOT] = worn;
  const idOf = (index: number) => petGearId(SLOT, index + 1);
  goods.give(
    yun.player,
    pieces.flatMap((many, index) => (many > 0 ? [[idOf(index), many] as const] : [])),
  );
  const reply = yun.ask(1777, { slot: SLOT });
  if (reached) expect(reply.petEquip).toMatchObject({ equipId: idOf(reached - 1), slot: SLOT });
  else expect(reply.code).toMatchObject(refused(9057));
  // With tier 1 worn and 8 and 2 pieces in the bag, two pieces of tier 1 join the worn one to make
  // a third piece of tier 2. The three of tier 2 then make tier 3, so 6 and 0 remain.
  expect(left.map((_, index) => yun.count(idOf(index)))).toEqual(left);
  expect(gear[SLOT]).toBe(reached ?? worn);
});

it('a full set of pet gear speeds up the energy for joint skills of hero and pet', () => {
  yun.type('@ stage 3');
  const { pet } = bed.game.maps.heroOf(yun.player)!;
  const before = pet!.energy;
  yun.type('@ raise petgear 2');
  expect(pet!.energy).toBeCloseTo(before * 1.1);
});
