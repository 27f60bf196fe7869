/*
 * Plays random encounters as one player, yun, through requests and typed commands, and checks
 * replies, pushed messages, items and money. Tests that need a certain kind force it with meet,
 * since the normal draw is random, and isPending tells whether the encounter is still open. Time
 * moves on through bed.pass, which lets the half-hourly offers appear.
 */
import { expect, it } from 'vitest';
import { REGION } from '#tables/balance/levels';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';
import { stageOfEnemy } from './encounters';

useOwnServer(20);

const meet = (kind: number) => {
  yun.type(`@ adventure ${kind}`);
  return bed.game.tables.Adventure[yun.told(1801)[0]!.adventureID!]!;
};
const isPending = () => !yun.ask(1801, {}).adventureState;

it('gives a player another random encounter every half hour, except at night', () => {
  const { adventureID } = yun.ask(1801, {});
  expect(adventureID).toBeGreaterThan(0);
  yun.received.length = 0;
  // An interval of 31 minutes contains the start of a new half hour, whatever the minute at which
  // it begins.
  bed.pass(31 * 60_000, 10_000);
  expect(yun.told(1801)).toHaveLength(1);
  expect(yun.told(1801)[0]!.adventureID).not.toBe(adventureID);
  // There are no encounters at night.
  bed.pass(12 * 3_600_000, 60_000);
  yun.received.length = 0;
  // These nine hours must lie between midnight and ten o'clock, when refresh makes no offer.
  bed.pass(9 * 3_600_000, 60_000);
  expect(yun.told(1801)).toEqual([]);
  // A player who uses "@ rich" gets an encounter at any hour.
  const ann = bed.join('安然', 20);
  expect(ann.ask(1801, {}).adventureID).toBe(0);
  ann.type('@ rich');
  expect(ann.ask(1801, {}).adventureID).toBeGreaterThan(0);
});

it('gives the reward for an answer to an encounter once', () => {
  meet(1);
  // Answer 3 has no reward to look up, so it is refused and leaves the question open for the next
  // line.
  expect(yun.ask(1802, { answerIndex: 3 }).code).toMatchObject(refused(3604));
  expect(yun.ask(1802, { answerIndex: 2 }).itemDTO).toHaveLength(1);
  expect(yun.ask(1802, { answerIndex: 2 }).code).toMatchObject(refused(3601));
  expect(isPending()).toBe(false);
});

it('allows another attempt at an encounter after a defeat, and none after a victory', () => {
  const { id: adventureId } = meet(2);
  // The defeat has to come first, because a victory finishes the encounter and a second 1803 would
  // be refused.
  for (const win of [false, true]) {
    expect(yun.ask(1803, { adventureId }).code).toMatchObject({ ok: true });
    yun.type(win ? '@ win' : '@ lose');
    expect(yun.told(1805)).toMatchObject([{ win, adventureId }]);
    yun.ask(1804, {});
    expect([bed.game.maps.isOnField(yun.player), isPending()]).toEqual([true, !win]);
  }
});

it('never chooses the strong boss at the end of a region as the enemy of a random encounter', () => {
  const stages = Array.from({ length: 100 }, (_, index) => stageOfEnemy(index + 1));
  expect(stages.filter((stage) => stage < 1 || stage % REGION === 0)).toEqual([]);
});

it.each([
  ['a purchase without money', 3, false, 1001],
  ['a gift that is only for paying players', 5, false, 3605],
  ['doubling a gift that cannot be doubled', 4, true, 3606],
  ['claiming a gift instead of answering a question', 1, false, 3604],
])(
  'refuses an invalid choice in a random encounter, which then stays open: %s',
  (_, kind, db, code) => {
    meet(kind);
    yun.player.stored.coin = yun.player.stored.diamond = 0;
    // A lack of money may be reported as 1001 or 1002, so that case accepts both.
    expect([code, code === 1001 ? 1002 : code]).toContain(yun.ask(1806, { db }).code!.code);
    expect(isPending()).toBe(true);
  },
);

it('doubles a gift from an encounter for a price', () => {
  const { reward, price } = meet(7);
  yun.player.stored.coin = yun.player.stored.diamond = 100_000;
  yun.ask(1806, { db: true });
  const [[id, count]] = reward as [[string, number]];
  expect(yun.count(id)).toBe(2 * count);
  const { coin, diamond } = yun.player.stored;
  // Both purses start with 200,000 in total, so the difference is the price in whichever currency
  // it was paid.
  expect(200_000 - coin - diamond).toBe(Number(price.split(':')[1]));
});
