/*
 * Checks captures of rune fragments, from the offered list of opponents to the fight or the quick
 * attempts, and the energy they use. An attack is valid only against someone on the player's
 * latest list and for the fragment it was drawn for, so the tests ask for targets before they
 * attack. Fixed values of `bed.chance` decide the outcome of the draws: 0.1 yields the fragment,
 * 0.9 something else.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { Fighter } from '#server/fight/Fighter';
import { bots } from '#server/game/social/bots';
import { MapType } from '#tables/map/MapType';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, type TestPlayer } from '../../../../test/serverBed';

useOwnServer(50, [...features, bots]);

/** A rune of rarity 5, which has four fragments. */
const RUNE = '40104';
const FRAGMENT = `${RUNE}1`;

/**
 * A new list replaces the player's previous one, and its robots get new ids, so an id from an
 * earlier list is no longer accepted.
 */
const targets = (player = yun) => player.ask(2056, { templateId: FRAGMENT }).dto!;
/**
 * The name and sex matter for robots, which have no name until the request gives them one; sex 1
 * becomes gender 1.
 */
const request = (guid: number, templateId = FRAGMENT) => ({
  guid,
  name: '无名',
  sex: 1,
  templateId,
});
const energy = () => yun.ask(2067, {}).useCount;

function holder(): TestPlayer {
  // Persons who can lose the fragment are listed before bots, so this player comes first among
  // yun's targets.
  const ann = bed.join('安安', 50);
  ann.item(FRAGMENT);
  return ann;
}

it('offers two players and three bots as targets for capturing runes, and refuses to attack anybody else', () => {
  const all = targets();
  // Nobody else owns the fragment here, so both places for persons go to bots, which don't count
  // as robots.
  expect(all.map(({ isRobot }) => isRobot)).toEqual([false, false, true, true, true]);
  const { roleId } = all[2]!;
  expect(yun.ask(2058, request(yun.player.id)).code).toMatchObject(refused(4602));
  // The opponent is on the list, but the list was drawn for another fragment.
  expect(yun.ask(2058, request(roleId!, `${RUNE}2`)).code).toMatchObject(refused(4602));
  expect(yun.ask(2058, request(roleId!))).toMatchObject({ code: { ok: true }, jingli: 19 });
  expect(yun.told(1201)[0]).toMatchObject({ mapType: MapType.ARENA_INSTANCE });
  expect(yun.told(1105)[0]!.arenaPlayerDTOs).toMatchObject([{ name: '无名', gender: 1 }]);
});

it.each([
  ['the fragment', 0.1, FRAGMENT],
  ['something else', 0.9, '10201'],
])('gives %s for a victory over the owner of a rune', (_, chance, itemId) => {
  // The last target is the weakest robot: at level 50 its level is 0.75 × 50 = 37.5, rounded to
  // 38.
  const { roleId } = targets()[4]!;
  yun.ask(2058, request(roleId!));
  bed.chance = chance;
  expect(bed.game.maps.instanceOf(yun.player)!.field.find(Fighter)).toHaveLength(1);
  yun.type('@ win');
  expect(yun.told(2060)).toMatchObject([{ suc: true, itemDTO: [{ itemId }] }]);
  yun.ask(2065, {});
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
  expect(yun.count(FRAGMENT)).toBe(Number(itemId === FRAGMENT));
});

it('gives no rune fragment after a defeat or a lost connection', () => {
  yun.ask(2058, request(targets()[4]!.roleId!));
  yun.type('@ lose');
  expect(yun.told(2060)).toMatchObject([{ suc: false }]);
  yun.ask(2065, {});
  yun.ask(2058, request(targets()[4]!.roleId!));
  // Clears earlier messages, so that the check below sees only what leaving the fight causes.
  yun.received.length = 0;
  yun.leave();
  expect(yun.told(2060)).toEqual([]);
});

it('a beaten owner of a rune fragment loses the fragment and learns who attacked; a token protects from attacks', () => {
  const ann = holder();
  const [first] = targets();
  expect(first!.roleId).toBe(ann.player.id);
  yun.ask(2058, request(ann.player.id));
  bed.chance = 0.1;
  yun.type('@ win');
  expect([yun.count(FRAGMENT), ann.count(FRAGMENT)]).toEqual([1, 0]);
  expect(ann.told(1704)[0]!.mailDTO!.content).toContain('云起');
  yun.ask(2065, {});

  ann.item(FRAGMENT);
  // Draws the list while ann is still unprotected. The refusal below thus shows that protection is
  // checked again at the attack, and not just when targets are chosen.
  targets();
  ann.item('11321', 2);
  const now = bed.game.clock.now;
  expect(ann.ask(2063, { itemid: '11321' }).time).toBe(now + 2 * 3_600_000);
  // A second token extends the protection instead of restarting it: 2 + 2 = 4 hours from now. The
  // third request fails because both tokens are used up.
  expect(ann.ask(2063, { itemid: '11321' }).time).toBe(now + 4 * 3_600_000);
  expect(ann.ask(2063, { itemid: '11321' }).code).toMatchObject(refused(1005));
  expect(yun.ask(2058, request(ann.player.id)).code).toMatchObject(refused(4602));
  expect(targets().map(({ roleId }) => roleId)).not.toContain(ann.player.id);
  ann.type('@ rob');
  expect(ann.count(FRAGMENT)).toBe(1);
});

it('players can try several captures at once without a fight, which end with the first success', () => {
  // The first target is a bot and not a robot, and attempts without a fight are refused for it.
  expect(yun.ask(2061, request(targets()[0]!.roleId!)).code).toMatchObject(refused(4602));
  bed.chance = 0.9;
  const robot = targets()[2]!.roleId!;
  const failed = yun.ask(2061, request(robot));
  // Each of the five failures still brings an item.
  expect([failed.suc, failed.itemDTO!.length]).toEqual([[false, false, false, false, false], 5]);
  bed.chance = 0.1;
  const won = yun.ask(2061, request(robot));
  expect(won).toMatchObject({ suc: [true], itemDTO: [{ itemId: FRAGMENT, count: 1 }] });
  // Five failed attempts and one success cost 6 of the 20 energy; the success ended its series
  // after a single attempt.
  expect(energy()).toBe(14);
  bed.chance = 0.9;
  // Two more series of five leave 14 - 10 = 4, too little for another five, and the refused
  // request takes nothing.
  for (let sweep = 0; sweep < 2; sweep++) yun.ask(2061, request(robot));
  expect(yun.ask(2061, request(robot)).code).toMatchObject(refused(4601));
  expect(energy()).toBe(4);
});

it('sells energy for captures up to a daily limit, and does not take bought energy away at midnight', () => {
  yun.item('10101', 1000);
  const buy = () => yun.ask(2057, {});
  // Each purchase adds 5 to the initial 20, and the two allowed ones cost 40 diamonds together.
  expect(buy()).toMatchObject({ buycount: 1, jingli: 25 });
  expect(buy()).toMatchObject({ buycount: 2, jingli: 30 });
  expect(buy().code).toMatchObject(refused(4603));
  expect(yun.count('10101')).toBe(960);
  yun.received.length = 0;
  bed.pass(12.5 * 3_600_000, 3_600_000);
  // Energy of 30 is above the initial 20, so a plain reset at midnight would show up here as a
  // loss of 10.
  expect(yun.told(2067).at(-1)!.useCount).toBe(30);
});

it('composes a rune only if the player has all of its fragments', () => {
  // The command leaves out the first fragment, which is why composing fails until that one is
  // added.
  yun.type(`@ fragments ${RUNE}`);
  const compose = () => yun.ask(2064, { itemid: RUNE });
  expect(compose().code).toMatchObject(refused(1005));
  expect(yun.count(`${RUNE}2`)).toBe(1);
  yun.item(FRAGMENT);
  expect(compose()).toMatchObject({ code: { ok: true }, itemid: RUNE });
  expect([yun.count(RUNE), yun.count(FRAGMENT), yun.count(`${RUNE}2`)]).toEqual([1, 0, 0]);
});
