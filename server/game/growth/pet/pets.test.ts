/*
 * Tests the life of a pet through the requests of a client: joining, feeding, buying food, and
 * unlocking, showing and upgrading a look. Console commands bring the player to the needed stage,
 * and items or record fields are then set so that a price can just be paid or just not.
 */
import { expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';
import { petGrowth } from './petGrowth';

const [FOX, BEAR] = [101, 102];
const [FRUIT, STONE, FLUTE, DIAMOND] = ['12011', '12012', '12013', '10101'];

useOwnServer();

it('refuses to feed a pet or to change its look before the player has one, and takes no items', () => {
  yun.item(FRUIT, 5);
  yun.item(FLUTE, 10);
  // Without a pet the reply is a bare ok with no `petDTO`, not a refusal.
  expect(yun.ask(1771, {})).toEqual({ code: { ok: true } });
  expect(yun.ask(1772, { auto: false }).code).toMatchObject(refused(9053));
  expect(yun.ask(1773, { petId: BEAR }).code).toMatchObject(refused(9053));
  // The code is 9051 and not 9053, because this request checks only whether the look is owned, and
  // a player without a pet owns none.
  expect(yun.ask(1774, { petId: FOX }).code).toMatchObject(refused(9051));
  expect([yun.count(FRUIT), yun.count(FLUTE)]).toEqual([5, 10]);
});

it("gives the player the fox as the first pet, which increases the hero's strength", () => {
  const before = yun.power;
  yun.type('@ stage 3');
  expect(yun.told(1771)).toMatchObject([
    { petDTO: { templateId: FOX, level: 1, exp: 0, changeinfo: [String(FOX)] } },
  ]);
  yun.type('@ level 1');
  expect(yun.power).toBeGreaterThan(before);
});

it.each([
  ['an ordinary meal', 0.5, 0, { level: 1, exp: 2 }],
  ['a meal that counts double', 0.1, 2, { level: 2, exp: 1 }],
  ['a meal that counts fivefold', 0, 5, { level: 4, exp: 0 }],
])('gives the pet experience for %s', (_, chance, baoJi, reached) => {
  yun.type('@ stage 3');
  yun.item(FRUIT, 2);
  bed.chance = chance;
  // An ordinary meal is worth 2 experience and has `baoJi` 0. A double one is worth 4, of which
  // level 1 uses up 3, so level 2 starts with 1.
  expect(yun.ask(1772, { auto: false })).toEqual({ code: { ok: true }, ...reached, baoJi });
  // The first meal used up both fruits.
  expect(yun.ask(1772, { auto: false }).code).toMatchObject(refused(1005));
});

it('buys missing food for the pet if the player wants that and can pay', () => {
  yun.type('@ stage 3');
  const growth = petGrowth(yun.player);
  growth.level = 20;
  yun.item(FRUIT);
  yun.player.stored.diamond = 14;
  expect(yun.ask(1772, { auto: true }).code).toMatchObject(refused(1002));
  expect([yun.count(FRUIT), yun.count(DIAMOND)]).toEqual([1, 14]);
  yun.player.stored.diamond = 16;
  // The one fruit is used first and the missing food costs 15 diamonds, so 14 were too few and 16
  // leave 1.
  expect(yun.ask(1772, { auto: true })).toMatchObject({ level: 20, exp: 4 });
  expect([yun.count(FRUIT), yun.count(DIAMOND)]).toEqual([0, 1]);
  growth.level = 100;
  expect(yun.ask(1772, { auto: true }).code).toMatchObject(refused(3104));
});

it('unlocks and upgrades another look of the pet, and shows it to everybody on the map', () => {
  const ann = bed.join('小安');
  yun.type('@ stage 3');
  yun.type('@ raise pet 9');
  ann.type('@ stage 3');
  yun.item(FLUTE, 10);
  expect(yun.ask(1773, { petId: BEAR })).toEqual({ code: { ok: true }, petId: BEAR });
  // Ownership is checked before the price, so the code is 9052 however many flutes are left.
  expect(yun.ask(1773, { petId: BEAR }).code).toMatchObject(refused(9052));
  // Drops what ann has received so far, so that the message found below stems from the change of
  // look.
  ann.received.length = 0;
  yun.ask(1774, { petId: BEAR });
  for (const each of [yun, ann]) {
    expect(each.told(1106)).toMatchObject([
      { petDTOs: [{ templateId: BEAR, level: 9, ownerId: yun.player.id }] },
    ]);
  }

  const power = yun.power;
  expect(yun.ask(1778, { petId: BEAR }).code).toMatchObject(refused(1005));
  yun.item(STONE, 6);
  expect(yun.ask(1778, { petId: BEAR })).toEqual({ code: { ok: true }, petId: BEAR });
  expect(yun.power).toBeGreaterThan(power);
  // `value` is the level of the look: 1 when unlocked, 2 after one upgrade.
  expect(yun.ask(1771, {}).petDTO!.huanhuaInfo).toContainEqual({ key: BEAR, value: 2 });
});
