/*
 * Plays the rune requests as a client would and compares replies, bag contents and the hero's
 * power. The helpers act on one shared hero and read its rune bag directly. Amounts of pills and
 * ore are worked out from the growth lines, so they follow changes to those prices.
 */
import { expect, it } from 'vitest';
import { growthLines } from '#tables/balance/growth';
import { BagType } from '#tables/items/BagType';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';

const PILL = '13702';
const ORE = '11311';
/** Runes for the second slot, from the most common to the rarest. */
const [COMMON, RARE, RAREST] = ['40201', '40204', '40205'] as const;
const OTHER_PART = '40101';
/** Experience of a pill and of a common rune. */
const [OF_PILL, OF_COMMON] = [200, 50];
const { rune, runeRefine } = growthLines;

useOwnServer();

const bag = () => bed.game.goods.entries(yun.player, BagType.RUNES);
const guids = (id: string) => bag().flatMap(({ itemId, guid }) => (itemId === id ? guid! : []));
/**
 * Returns the guids of the newest entries, which relies on new items lying behind older ones with
 * the same id. The count must be at least 1, as slice(-0) would return them all.
 */
function take(id: string, count = 1): number[] {
  yun.item(id, count);
  return guids(id).slice(-count);
}
function wear(id: string): number {
  const [guid] = take(id);
  yun.ask(2051, { guid: guid! });
  return guid!;
}
const strengthen = (guid: number, guidArr: number[]) => yun.ask(2054, { guid, guidArr });

it('keeps the levels of a rune that is replaced', () => {
  const guid = wear(COMMON);
  const before = yun.power;
  // A rune starts at level 1, so reaching level 4 costs the steps to 2, 3 and 4.
  const toFour = rune.price(2) + rune.price(3) + rune.price(4);
  // Rounded up to whole pills; the surplus has to show up as experience. If the three steps cost
  // 700, 4 pills would give 800 and leave 100.
  const pills = Math.ceil(toFour / OF_PILL);
  expect(strengthen(guid, take(PILL, pills)).dto).toMatchObject({
    slot: 2,
    strengthenlevel: 4,
    strengthenExp: pills * OF_PILL - toFour,
  });
  expect(yun.power).toBeGreaterThan(before);

  const [better] = take(RAREST);
  expect(yun.ask(2051, { guid: better! }).dto).toMatchObject({ slot: 2, strengthenlevel: 1 });
  // Two messages precede the reply. The second, 1060, brings the replaced rune back with its level
  // 4.
  expect(yun.received.map(({ cmd }) => cmd).slice(0, 3)).toEqual([1062, 1060, 2051]);
  expect(yun.told(1060)[0]!.itemDtos).toMatchObject([{ guid, strengthenlevel: 4 }]);
  // The strengthened common rune now wins the slot back from the rarest one at level 1. Asking
  // again finds nothing better, so the reply has no list.
  expect(yun.ask(2052, {}).dto).toMatchObject([{ guid, slot: 2 }]);
  expect(yun.ask(2052, {}).dto).toBeUndefined();

  yun.leave();
  yun.login();
  expect(yun.ask(2053, {}).dto).toMatchObject([{ guid, runeId: COMMON, strengthenlevel: 4 }]);
});

it('a rune consumes others to gain levels, and stops at the highest level, so that the rest stays in the bag', () => {
  const guid = wear(COMMON);
  const top = rune.steps;
  yun.type(`@ raise rune ${top - 1}`);
  // The common rune is eaten first, and pills cover the rest. For a last step of 1000 that is 950
  // / 200, rounded up to 5 pills; the 2 extra ones must survive.
  const pills = Math.ceil((rune.price(top) - OF_COMMON) / OF_PILL);
  const fodder = [...take(COMMON), ...take(PILL, pills + 2)];
  // Names the first rune twice, which must neither add experience twice nor fail.
  const twice = [fodder[0]!, ...fodder];
  expect(strengthen(guid, twice).dto).toMatchObject({ strengthenlevel: top, strengthenExp: 0 });
  expect(bag().map((entry) => entry.guid)).toEqual(fodder.slice(1 + pills));
  expect(strengthen(guid, fodder.slice(1 + pills)).code!.code).toBe(3302);
  expect(bag()).toHaveLength(2);
});

it.each([
  ['nothing', () => [], 1005],
  ['itself', (self: number) => [self], 3301],
  ['a rune that is not in the bag', () => [4711], 3301],
  ['a rune for another slot', () => take(OTHER_PART), 3301],
  ['a rarer rune', () => take(RARE), 3301],
  ['an allowed and a forbidden item together', () => [...take(PILL), ...take(OTHER_PART)], 3301],
])('does not let a rune consume %s, and leaves everything in the bag', (_, choose, code) => {
  const [self] = take(COMMON);
  const fodder = choose(self!);
  // A deep copy, because requests change entries in place and a live entry would always equal
  // itself.
  const before = structuredClone(bag());
  expect(strengthen(self!, fodder).code).toEqual({ ok: false, code });
  expect(bag()).toEqual(before);
});

it('refining a rune uses up no copy that has been refined further than the rune itself', () => {
  const guid = wear(RARE);
  take(RARE);
  // The only copy in the bag is now refined to 1 while the worn rune is at 0, so it doesn't count,
  // although there is enough ore.
  bag()[0]!.refinelevel = 1;
  yun.item(ORE, runeRefine.price(1));
  expect(yun.ask(2055, { guid }).code).toEqual({ ok: false, code: 1005 });
  expect(guids(RARE)).toHaveLength(1);
});

it('refining a rune uses up the least developed copy of it in the bag', () => {
  const guid = wear(RARE);
  const [first, second] = take(RARE, 2);
  // Makes the first copy the more developed one, so the second has to be used up although it lies
  // behind it.
  strengthen(first!, take(PILL, 3));
  // One ore less than two refinements cost: the first succeeds, and the second is refused without
  // using up the remaining copy.
  yun.item(ORE, runeRefine.price(1) + runeRefine.price(2) - 1);
  const before = yun.power;
  expect(yun.ask(2055, { guid }).dto).toMatchObject({ slot: 2, refinelevel: 1 });
  expect([guids(RARE), yun.power > before]).toEqual([[first], true]);
  expect(yun.count(ORE)).toBe(runeRefine.price(2) - 1);

  expect(yun.ask(2055, { guid }).code).toEqual({ ok: false, code: 1005 });
  expect([guids(RARE), guids(RARE).includes(second!)]).toEqual([[first], false]);
  // A common rune has no refinement at all, so it is refused as if it were at the top.
  expect(yun.ask(2055, { guid: wear(COMMON) }).code).toEqual({ ok: false, code: 3104 });
});
