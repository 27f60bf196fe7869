/*
 * Checks that summoning pieces without further use become materials sent by mail, during play and
 * at the login, while pieces for a mount that the player lacks stay.
 */
import { expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../test/ownServer';

const BEAR = 102;
const [FLUTE, STONE, RIDE_CALL] = ['12013', '12012', '14305'];

useOwnServer();

const letters = () => yun.ask(1701, {}).mailDTO!.filter(({ title }) => title === '多余的信物');

it('turns the pieces for summoning a companion into upgrade materials once the companion has been summoned', () => {
  yun.type('@ stage 3');
  yun.item(FLUTE, 13);
  expect(yun.count(FLUTE)).toBe(13);
  yun.ask(1773, { petId: BEAR });
  expect(yun.count(FLUTE)).toBe(0);
  // The summoning uses 10 of the 13 pieces, and the remaining 3 bring 2 materials each.
  expect(letters()).toMatchObject([{ itemDTO: [{ itemId: STONE, count: 6 }] }]);
  yun.item(FLUTE, 10);
  yun.item(RIDE_CALL, 10);
  expect([yun.count(FLUTE), yun.count(RIDE_CALL), letters().length]).toEqual([0, 10, 2]);
});

it('at the login, turns surplus pieces for summoning companions, received offline, into upgrade materials', () => {
  yun.type('@ stage 3');
  yun.type('@ raise petlooks 1');
  yun.leave();
  bed.game.goods.give(yun.player, [[FLUTE, 10]]);
  yun.login();
  expect([yun.count(FLUTE), letters().length]).toEqual([0, 1]);
});
