/*
 * Plays camp wars on a test server with two players in opposing camps, yun in camp 1 and ann in
 * camp 2, while bots fill the ranks. Most cases move the clock to the start with `begin`, let
 * players enter, and then compare answers to requests with messages the server pushes by itself.
 * The war runs on the server's clock, so bot arrivals, revival, the call to the camp and the end
 * happen only when a test passes enough time.
 */
import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { Monster } from '#server/fight/Monster';
import { bots } from '#server/game/social/bots';
import { CallType } from '#server/game/social/camp/campCalls';
import { GATES } from '#tools/art/maps/places';
import { seededRandom } from '#tools/art/random';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed, type TestPlayer } from '../../../../test/serverBed';

const MINUTE = 60_000;

let ann: TestPlayer;
useOwnServer(45, [...features, bots]);
beforeEach(() => {
  // A getter replaces the plain value, so every read of `chance` yields the next number of a
  // sequence that starts again from the same seed before each test.
  const random = seededRandom(3);
  Object.defineProperty(bed, 'chance', { get: random });
  ann = bed.join('安然', 45);
  yun.type('@ camp 1');
  ann.type('@ camp 2');
});

/** Moves the clock to the beginning of the first war. */
function begin(): void {
  // The command stops ten seconds before the start, so the 10,000 ms passed below reach the moment
  // when the war opens.
  yun.type('@ war');
  for (const player of [yun, ann]) player.login();
  bed.pass(10_000);
}
const enter = (player: TestPlayer) => player.ask(2191, {});
const field = () => bed.game.maps.instanceOf(yun.player)!.field;
/**
 * Yun must be in the war here: to a player elsewhere, 2197 answers with an empty object that has
 * no `scoreInfo`.
 */
const scores = () =>
  Object.fromEntries(yun.ask(2197, {}).scoreInfo!.map(({ key, value }) => [key, value]));
/**
 * Counts reward mails by their title, since splitting yields one piece more than there are
 * matches. The title must stay equal to the one in `reward`.
 */
const prizes = ({ player }: TestPlayer) =>
  JSON.stringify(player.stored.records).split('宗门战争奖励').length - 1;

function gather(player: TestPlayer): void {
  const [point] = field().gatheringPoints.values();
  player.gather(point!);
}

it("opens the war between the camps on the server's second evening, only to members of a camp", () => {
  // Nobody has been the best player yet, so `role` is undefined, which `toEqual` ignores.
  expect(yun.ask(2192, {})).toEqual({ isOpen: false });
  // Request 2191 checks the camp before the war, so 5001 also shows that yun's camp was accepted.
  expect(enter(yun).code).toEqual(refused(5001));
  begin();
  expect(bed.game.clock.day).toBe(2);
  expect(yun.told(2192)).toEqual([{ isOpen: false }, { isOpen: true }]);
  yun.type('@ camp 0');
  expect(enter(yun).code).toEqual(refused(3021));
  yun.type('@ camp 1');
  expect(enter(yun)).toMatchObject({ code: { ok: true } });
  expect(yun.told(2196)).toEqual([{ socre: 0, socre2: 0 }]);
});

it('gives points in the war of the camps for gathering, for damage to the boss and for killed enemies', () => {
  begin();
  enter(yun);
  enter(ann);
  for (let time = 0; time < 5; time++) gather(yun);
  expect(yun.told(2196)).toEqual([{ socre: 50, socre2: 50 }]);
  expect(yun.ask(2197, {}).buffInfo).toContainEqual({ key: '1', value: 1 });
  expect(scores()).toMatchObject({ 1: 50, 2: 0 });
  // One kill is right only before any bots of camp 1 arrive; the first is due 30,000 / 6 = 5,000
  // ms after the start.
  ann.type('@ win');
  // 1,000 points for all damage to the boss, and 15 for killing one hero.
  expect(scores()).toMatchObject({ 1: 50, 2: 1000 + 15 });
});

it("revives a hero killed in the war at the gate of the hero's camp, after a while or at once for diamonds", () => {
  begin();
  enter(yun);
  expect(yun.ask(2194, { yb: false }).code).toEqual(refused(0));
  yun.type('@ lose');
  // Paying skips the waiting time, so the refusal comes from the missing diamonds and not from the
  // clock.
  expect(yun.ask(2194, { yb: true }).code).toEqual(refused(1002));
  bed.pass(15_000);
  yun.ask(2194, { yb: false });
  expect(yun.received.map(({ cmd }) => cmd).filter((cmd) => [1207, 2194].includes(cmd))).toEqual([
    1207, 2194,
  ]);
  // Camp 1 uses the first gate, because `gateOf` subtracts 1 from the camp's number.
  expect(yun.told(1207)).toMatchObject([{ point: { x: GATES[0]![0], y: GATES[0]![1] } }]);
});

it('lets bots take part in the war until the end, and then rewards everybody and sends them home', () => {
  begin();
  enter(yun);
  gather(yun);
  const [boss] = field().find(Monster);
  bed.pass(10 * MINUTE);
  // The boss's hit points are set for 1,300 seconds of attacks by a quarter of the heroes. After
  // 600 seconds about 46% would be gone, so the limit of 80% leaves room for weaker bots.
  expect(boss!.hp).toBeGreaterThan(0);
  expect(boss!.hp).toBeLessThan(0.8 * boss!.strength.hp);
  for (const score of Object.values(scores())) expect(score).toBeGreaterThan(300);
  // `War.enter` sets a score of 0 only for newcomers, so the 10 points for gathering must survive
  // the reconnection.
  yun.leave();
  yun.login();
  enter(yun);
  expect(yun.told(2196)).toMatchObject([{ socre: 10 }]);
  bed.pass(10 * MINUTE);
  expect(yun.told(2195)).toMatchObject([{ id: 1 }]);
  // Ann never entered and has no score, so she gets no mail.
  expect([prizes(yun), prizes(ann)]).toEqual([1, 0]);
  bed.pass(15_000);
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
  const page = yun.ask(2192, {});
  expect(page).toMatchObject({ isOpen: false, role: { name: expect.any(String) } });
  // A second server on the same store has no war in memory, so it can name the best player only
  // from the saved record.
  const again = new ServerBed([...features, bots], bed.game.store);
  const Client = yun.constructor as typeof TestPlayer;
  const same = new Client(again.game, again.game.players.get(yun.player.id)!);
  expect(same.told(2192)).toMatchObject([{ isOpen: false, role: { id: page.role!.id } }]);
});

it('only the head of a camp can call its members to the war, and pays diamonds for that', () => {
  begin();
  ann.type('@ camp 0');
  ann.type('@ camp 1');
  const call = { type: 1, fubenId: 0 };
  // Both refusals below come before the payment, so the 20 diamonds are still there for the call
  // that succeeds.
  yun.item('10101', 20);
  expect(yun.ask(1358, call).code).toEqual(refused(2603));
  enter(yun);
  expect(yun.ask(1358, call).code).toEqual(refused(3029));
  yun.type('@ head');
  ann.received.length = 0;
  expect(yun.ask(1358, call)).toMatchObject({ code: { ok: true }, type: 1 });
  expect(ann.told(1358)).toMatchObject([{ type: 1, originatorName: '云起' }]);
  expect(yun.count('10101')).toBe(0);
});

it('a bot that calls its camp to the war reaches a fighting player only after the fight, and only once', () => {
  const callsOf = (player: TestPlayer) =>
    player.told(1358).filter(({ type }) => type === CallType.WAR).length;
  begin();
  yun.ask(1552, { id: 101 });
  bed.pass(MINUTE);
  // Yun is away from the field when the bots call, so only ann is told.
  expect([yun, ann].map(callsOf)).toEqual([0, 1]);
  for (const calls of [1, 0]) {
    bed.game.maps.toField(yun.player);
    // A returning player gets the call after 5,000 ms. In the second round `informed` already
    // contains yun, so nothing more comes.
    bed.pass(6000);
    expect(callsOf(yun)).toBe(calls);
    yun.ask(1552, { id: 101 });
  }
});
