/*
 * Runs outfits, weapon skins and treasures through the real server features: unlocking, wearing,
 * advancing, feeding pills and using their items from the bag. Besides the replies it checks what
 * a second player is told, what the role stores and how the hero's health grows. Each test builds
 * its own server, so no items or looks carry over.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { growthLines } from '#tables/balance/growth';
import { refused, ServerBed } from '../../../../test/serverBed';

const [ROBE, WEAPON] = [2, 1];
const [JADE, SILK, PILL] = ['14001', '12031', '12034'];
const { fabao, fashion, huanwu, lookPill } = growthLines;

it('activates an outfit, shows it to other players, and makes it stronger with materials and pills', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 50);
  const ann = bed.join('安');
  const look = { type: ROBE, fashionId: 1 };
  const hp = () => bed.game.strength.of(yun.player).hp;
  const plain = hp();
  yun.item(JADE, 2);
  expect(yun.ask(1871, look)).toMatchObject({ code: { ok: true }, fashionId: 1 });
  // The health that one level of the outfit adds, used below as the unit for level 2.
  const [, step] = [plain, hp() - plain];
  expect(step).toBeGreaterThan(0);
  expect(yun.ask(1871, look).code).toMatchObject(refused(1012));

  // Forgets earlier messages, so that the check below sees only what wearing the outfit sends to
  // the other player.
  ann.received.length = 0;
  const worn = { type: ROBE, curFashionId: 1, curFashionLevel: 1 };
  expect(yun.ask(1872, look)).toMatchObject(worn);
  // The level has to arrive before the reply, which makes the hero's screen show it.
  expect(yun.received.map(({ cmd }) => cmd).filter((cmd) => [1872, 1873].includes(cmd))).toEqual([
    1873, 1872,
  ]);
  expect(ann.told(1873)).toEqual([{ roleId: yun.player.id, ...worn }]);

  // Exactly the price of level 2, so the next attempt to advance must fail for lack of silk.
  yun.item(SILK, fashion.price(2));
  expect(yun.ask(1874, look)).toMatchObject({ curFashionLevel: 2 });
  // The role holds its own copy of the worn outfit's level, which has to follow when the outfit
  // advances.
  expect(yun.player.role).toMatchObject({ clothesIllusion: 1, clothesIllusionLevel: 2 });
  expect(yun.ask(1874, look).code).toMatchObject(refused(1005));
  // A table row holds the attributes of one level, so level 2 adds them twice.
  expect(hp()).toBe(plain + 2 * step);

  yun.item(PILL, 7);
  expect(yun.ask(1875, { ...look, count: 1 })).toMatchObject({ curFashionDan: 1 });
  expect(hp()).toBeGreaterThan(plain + 2 * step);
  yun.leave();
  yun.login();
  expect(yun.ask(1870, {})).toMatchObject({
    clothesIllusion: 1,
    fashionInfo: [{ key: 1, value: 2 }],
    danInfo: [{ key: 1, value: 1 }],
  });
  // Id 0 takes the outfit off.
  yun.ask(1872, { type: ROBE, fashionId: 0 });
  expect(yun.player.role.clothesIllusion).toBe(0);
});

it.each([
  ['a sword', '14109', 1871, { fashionId: 109 }, '12032', huanwu],
  ['a treasure', '14201', 2952, { fabaoId: 1 }, '12033', fabao],
] as const)(
  'using the item for %s unlocks it at once; using a second such item gives material for its next level',
  (...row) => {
    const [, itemId, cmd, look, material, line] = row;
    const yun = new ServerBed(features).join();
    yun.item(itemId, 2);
    const use = () => yun.ask(1080, { itemId, count: 1 }).code;
    expect(use()).toMatchObject({ ok: true });
    // The unlocked look is announced with the same message that answers a request to activate it.
    expect(yun.told(cmd)).toMatchObject([{ code: { ok: true }, ...look }]);
    expect(use()).toMatchObject({ ok: true });
    // Both items are gone: the first unlocked the look, the second was exchanged for exactly the
    // material of level 2.
    expect([yun.count(itemId), yun.count(material)]).toEqual([0, line.price(2)]);
    expect(use()).toMatchObject(refused(1005));
  },
);

it('refuses invalid requests for outfits, and takes nothing', () => {
  const yun = new ServerBed(features).join();
  yun.item(JADE);
  yun.item(PILL, 99);
  const look = { type: ROBE, fashionId: 1 };
  const codeOf = (cmd: 1871 | 1872 | 1874, type: number, fashionId: number) =>
    yun.ask(cmd, { type, fashionId }).code?.code;
  // An id must be in the table of the requested kind: 1 isn't a weapon skin, and neither 101 nor
  // 99 is an outfit.
  expect([codeOf(1871, WEAPON, 1), codeOf(1871, ROBE, 101), codeOf(1871, ROBE, 99)]).toEqual([
    3101, 3101, 3101,
  ]);
  // Outfit 2 exists, but its item is missing. Outfit 1 could be paid for but isn't owned yet, so
  // it can be neither worn nor advanced.
  expect([codeOf(1871, ROBE, 2), codeOf(1872, ROBE, 1), codeOf(1874, ROBE, 1)]).toEqual([
    1005, 3102, 3102,
  ]);
  yun.ask(1871, look);
  // At level 1 the outfit takes a single pill, so 2 is already too many; 0 and -1 are no valid
  // counts either.
  for (const count of [0, -1, 2, 100]) {
    expect(yun.ask(1875, { ...look, count }).code).toMatchObject(refused(1009));
  }
  yun.type('@ raise fashions 99');
  // The command's 99 was cut to the outfit's highest level, so there is nothing left to advance
  // to.
  expect(codeOf(1874, ROBE, 1)).toBe(3104);
  const count = lookPill.steps;
  expect(yun.ask(1875, { ...look, count })).toMatchObject({ curFashionDan: count });
});
