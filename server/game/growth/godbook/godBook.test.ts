/*
 * Exercises the collection of gods through its messages: awakening for a card, raising for seals,
 * and the bonds between gods. Combat power before and after shows whether a step reached the
 * hero's strength, and the item counts show that refused steps cost nothing.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { growthLines } from '#tables/balance/growth';
import { useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed } from '../../../../test/serverBed';

const SEAL = '12051';
/** Two gods that are linked by a bond. */
const [FLOWERS, MOUNTAINS] = ['12101', '12102'];

useOwnServer();

it("adds a god to the player's collection for the god's card, and raises the god's level for seals", () => {
  expect(yun.ask(2631, {}).godList).toBeUndefined();
  expect(yun.ask(2632, { godId: 1 }).code).toMatchObject(refused(1005));
  expect(yun.ask(2633, { godId: 1 }).code).toMatchObject(refused(3802));
  yun.item(FLOWERS, 2);
  // One seal more than the price of level 2, so that a single seal is left and the attempt at
  // level 3 fails.
  yun.item(SEAL, growthLines.godBook.price(2) + 1);
  const before = yun.power;
  expect(yun.ask(2632, { godId: 1 })).toMatchObject({ godId: 1, level: 1 });
  expect(yun.ask(2632, { godId: 1 }).code).toMatchObject(refused(1012));
  const woken = yun.power;
  expect(yun.ask(2633, { godId: 1 })).toMatchObject({ godId: 1, level: 2 });
  expect([woken > before, yun.power > woken]).toEqual([true, true]);
  expect(yun.ask(2633, { godId: 1 }).code).toMatchObject(refused(1005));
  expect([FLOWERS, SEAL].map((id) => yun.count(id!))).toEqual([1, 1]);
  expect(yun.ask(2631, {}).godList).toEqual([{ key: 1, value: 2 }]);
  expect(yun.ask(2632, { godId: 99 }).code).toMatchObject(refused(3801));
  // The command limits 99 to the highest level, from which the next step is refused as the top.
  yun.type('@ raise gods 99');
  expect(yun.ask(2633, { godId: 1 }).code).toMatchObject(refused(3803));
});

it('makes the hero stronger when two gods that belong together are both in the collection', () => {
  const gainOf = (token: string | undefined, godId: number) => {
    yun.item(token!);
    const before = yun.power;
    yun.ask(2632, { godId });
    return yun.power - before;
  };
  const alone = gainOf(FLOWERS, 1);
  // The second gain contains the bond as well as the god itself, hence the wide margin over the
  // first god alone.
  expect(gainOf(MOUNTAINS, 2)).toBeGreaterThan(3 * alone);
});

it('gods increase the combat power by the same amount if a second game runs in the same process', () => {
  const powerOfAll = () => {
    const ann = new ServerBed(features).join();
    ann.type('@ gods');
    return ann.power;
  };
  // Both games use the same loaded tables, so a change that the first one made to their rows would
  // show in the power of the second.
  expect(powerOfAll()).toBe(powerOfAll());
});
