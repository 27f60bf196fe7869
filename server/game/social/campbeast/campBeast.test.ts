/*
 * Plays the camp beast through client messages on a test server with bots. Two members of the same
 * camp start ten seconds before the opening, so most tests first pass 10000 ms and then enter. The
 * helpers read the state, the map and the mails as a client or the server sees them. Developer
 * commands such as win and lose end a fight or a hero's life without waiting for real combat.
 */
import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { Hero } from '#server/fight/Hero';
import { Monster } from '#server/fight/Monster';
import { Pet } from '#server/fight/Pet';
import { bots } from '#server/game/social/bots';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed, type TestPlayer } from '../../../../test/serverBed';

const MINUTE = 60_000;
const BOX = '10009';

let ann: TestPlayer;
useOwnServer(50, [...features, bots]);
beforeEach(() => {
  ann = bed.join('安然', 50);
  for (const player of [yun, ann]) player.type('@ camp 1');
  // Months count from 0, so this is 20 May, 20:29:50 local time. The fights open at 20:30.
  bed.time = new Date(2026, 4, 20, 20, 29, 50).getTime();
  bed.game.clock.advance();
});

const enter = (player: TestPlayer) => player.ask(2173, { fubenId: 1 }).code;
/**
 * The state arrives as a string: '0' before the opening, '2' while the fight is open and '3' when
 * it is over.
 */
const state = (player = yun) => player.ask(2171, {}).bossInfo![0]!.value2;
const fieldOf = ({ player }: TestPlayer) => bed.game.maps.instanceOf(player)!.field;
const mails = (player: TestPlayer) => player.ask(1701, {}).mailDTO!.map(({ title }) => title!);

it('all members of a camp can fight its beast together with bots, which kill it within minutes', () => {
  // Ten seconds too early, entering is refused and the state is still waiting.
  expect([enter(yun), state()]).toEqual([refused(3042), '0']);
  bed.pass(10_000);
  expect(yun.told(2178)).toMatchObject([{ entry: { key: 1, value2: '2' }, tribeId: 1 }]);
  expect([enter(yun), enter(ann)]).toMatchObject([{ ok: true }, { ok: true }]);
  const field = fieldOf(yun);
  // Both members must share one field, not get a copy each.
  expect(fieldOf(ann)).toBe(field);
  let minutes = 0;
  const [beast] = field.find(Monster);
  // The beast is visible from the entrance.
  expect(field.distance(beast!, field.find(Hero)[0]!)).toBeLessThan(300);
  // The limit of 14 minutes ends the loop even if the beast survives.
  while (beast!.isAlive && minutes < 14) {
    bed.pass(MINUTE);
    // True in the second round, two minutes into the fight, when the called bots have had time to
    // arrive.
    if (minutes++ === 1) {
      // Heroes without a client are the bots. Ten of them and both players must be on a single
      // team.
      const helpers = field.find(Hero).filter(({ hasClient }) => !hasClient);
      expect([helpers.length, new Set(field.find(Hero).map(({ team }) => team)).size]).toEqual([
        10, 1,
      ]);
    }
  }
  // Whole minutes are counted, so the beast has to fall in the fourth to seventh one. This guards
  // the hit points that BeastHunt derives from the camp's damage.
  expect(minutes).toBeGreaterThan(3);
  expect(minutes).toBeLessThan(8);
  // The camp stays with the beast for a few seconds.
  bed.pass(MINUTE);
  expect([state(), enter(yun)]).toEqual(['3', refused(3041)]);
});

it("all players see the camp's beast attack the heroes around it in turn, and pets attack it from changing places", () => {
  bed.pass(10_000);
  enter(yun);
  enter(ann);
  bed.pass(60_000);
  const field = fieldOf(yun);
  const [beast] = field.find(Monster);
  const attacks = (id: number) => yun.told(1302).filter(({ attackerId }) => attackerId === id);
  // Collects the first target of each attack; more than three different ones show that the beast
  // changes its victim.
  const victims = new Set(attacks(beast!.id).map(({ targetIds }) => targetIds![0]));
  expect(victims.size).toBeGreaterThan(3);
  // A pet whose driver has no client belongs to a bot, so the server has to move it.
  const pet = field.find(Pet).find(({ driver }) => !driver.hasClient)!;
  const walks = yun.told(1202).filter(({ id }) => id === pet.id);
  // The smaller of both numbers must exceed 5, so the pet has to attack often and walk often.
  expect(Math.min(attacks(pet.id).length, walks.length)).toBeGreaterThan(5);
  // Drops earlier messages, so that the last check sees just the attack that the other client
  // reports for the beast.
  yun.received.length = 0;
  const targetIds = [ann.player.id];
  ann.ask(1302, { attackerId: beast!.id, skillType: beast!.row.skill[0]!, targetIds });
  expect(attacks(beast!.id)).toMatchObject([{ targetIds }]);
});

it("rewards present members for killing the camp's beast, and opens no second fight after a server restart", () => {
  bed.pass(10_000);
  enter(yun);
  enter(ann);
  bed.pass(1000);
  ann.type('@ win');
  expect(yun.told(2174)).toMatchObject([{ fubenId: 1, bossState: 2 }]);
  // The schedule no longer shows the beast as running.
  expect(yun.told(2541)).toMatchObject([{ over: true }]);
  // One member is present and gets the goods directly, while the one who dealt the winning blow
  // finds the mails for rank and ownership.
  expect([yun.count(BOX), mails(ann)]).toEqual([
    2,
    expect.arrayContaining(['宗门神兽排行奖励', '宗门神兽归属奖励']),
  ]);
  yun.ask(2175, {});
  expect(enter(yun)).toEqual(refused(3041));
  // A second server on the same store stands for a restart; the victory must come from the stored
  // record.
  const again = new ServerBed([...features, bots], bed.game.store);
  again.time = bed.time;
  again.pass(1000);
  // TestPlayer is imported as a type, which does not exist at run time, so the class is taken from
  // an existing player.
  const Client = yun.constructor as typeof TestPlayer;
  const same = new Client(again.game, again.game.players.get(yun.player.id)!);
  expect(same.ask(2173, { fubenId: 1 }).code).toEqual(refused(3041));
});

it('gives no reward to a member who left without hitting the beast, and opens the next fight a day later', () => {
  bed.pass(10_000);
  enter(yun);
  yun.leave();
  bed.pass(16 * MINUTE, 10_000);
  yun.login();
  expect(state()).toBe('3');
  expect(mails(yun)).not.toContain('宗门神兽奖励');
  // Together with the 16 minutes above this makes 24 hours and 6 minutes, which is 20:36 on the
  // next day, within the next fight.
  bed.pass(24 * 60 * MINUTE - 10 * MINUTE, MINUTE);
  expect(enter(yun)).toMatchObject({ ok: true });
});

it("revives a hero killed by the camp's beast after some time, or at once for diamonds", () => {
  bed.pass(10_000);
  enter(yun);
  yun.type('@ lose');
  expect(yun.told(2179)).toEqual([{ reviveTime: 10_000 }]);
  // Without paying, the hero has to wait until the revival time is over.
  expect(yun.ask(2177, { yb: false }).code).toMatchObject({ ok: false });
  yun.item('10101', 20);
  expect(yun.ask(2177, { yb: true }).code).toMatchObject({ ok: true });
  // All 20 are gone, so an immediate revival costs exactly that many.
  expect(yun.count('10101')).toBe(0);
});

it("sells attack bonuses against the camp's beast, for all members or for the buyer alone, up to a limit", () => {
  bed.pass(10_000);
  enter(yun);
  enter(ann);
  const inspire = (type: number) => yun.ask(2180, { type });
  // Without money the purchase is refused, and the counts below show that it was not counted.
  expect(inspire(1).code).toEqual(refused(1001));
  yun.item('10201', 1_000_000);
  yun.item('10101', 1000);
  ann.received.length = 0;
  expect([inspire(1).count, inspire(2).count, inspire(2).count]).toEqual([1, 1, 2]);
  expect(ann.told(2181).at(-1)).toMatchObject({ wholeCount: 1 });
  const { rules } = fieldOf(yun);
  const bonus = ({ player }: TestPlayer) => rules.harmBonus!(bed.game.maps.heroOf(player)!);
  // Each bonus adds 0.1: one for the camp and two own ones for the buyer, the camp's one for the
  // other member. closeTo allows for rounding of the sum.
  expect([bonus(yun), bonus(ann)]).toEqual([expect.closeTo(0.3), 0.1]);
  // Four more make five camp bonuses, which is the limit, so the sixth is refused.
  for (let time = 0; time < 4; time++) inspire(1);
  expect(inspire(1).code).toEqual(refused(3032));
});
