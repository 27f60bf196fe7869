/*
 * Fights personal bosses through a client's requests: enter starts a fight, typed commands or
 * passing time end it, and used reads from 1901 how many attempts the first two bosses have cost.
 * The tests check when an attempt counts, when the shield comes and goes, and what 1906 gives
 * without a fight.
 */
import { expect, it } from 'vitest';
import { applyDamage, resolveHits } from '#server/fight/harm';
import { Monster } from '#server/fight/Monster';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

useOwnServer(20);

const enter = (id: number) => yun.ask(1902, { id }).code;
const used = () =>
  yun
    .ask(1901, {})
    .challengeInfos!.slice(0, 2)
    .map(({ value }) => value);
const isOnField = () => bed.game.maps.isOnField(yun.player);
const boss = () => bed.game.maps.instanceOf(yun.player)!.field.find(Monster)[0]!;

/** Reduces the boss to a share of its hit points. */
function strike(share: number): void {
  const { field } = bed.game.maps.instanceOf(yun.player)!;
  // The damage is the gap between the current and the wanted hit points: strike(0.2) after
  // strike(0.6) removes another 0.4 of the maximum.
  const value = boss().hp - share * boss().strength.hp;
  resolveHits(field, bed.game.maps.heroOf(yun.player)!, [applyDamage(boss(), 1, value)]);
  bed.game.maps.flush(field);
}

it('gives the reward for a beaten personal boss, and lists it in the result of the fight', () => {
  const coins = yun.player.stored.coin;
  expect(enter(1)).toMatchObject({ ok: true });
  expect(yun.received.map(({ cmd }) => cmd).slice(0, 2)).toEqual([1902, 1201]);
  yun.type('@ win');
  expect(yun.told(1903)).toMatchObject([{ id: 1, win: true }]);
  expect(yun.told(1903)[0]!.itemDTO!.length).toBeGreaterThan(1);
  expect(yun.player.stored.coin).toBeGreaterThan(coins);
  yun.ask(1905, {});
  expect([isOnField(), ...used()]).toEqual([true, 1, 0]);
});

// The last column is the number of 1903 messages expected before 1905 is sent. The player who
// leaves does so through that request, so this case has an empty step.
it.each([
  ['the hero dies', () => void yun.type('@ lose'), 1],
  ['the time is up', () => bed.pass(301_000, 1000), 1],
  ['the player leaves', () => {}, 0],
  [
    'the connection is lost',
    () => {
      yun.leave();
      yun.login();
    },
    0,
  ],
])('a fight with a boss uses no attempt when %s', (_, end, results) => {
  enter(1);
  end();
  expect(yun.told(1903)).toHaveLength(results);
  yun.ask(1905, {});
  expect([isOnField(), ...used()]).toEqual([true, 0, 0]);
});

it('refuses a fight with a boss without attempts, below the required level, or during another fight', () => {
  for (let win = 0; win < 2; win++) {
    enter(1);
    expect(enter(2)).toMatchObject(refused(2603));
    yun.type('@ win');
    yun.ask(1905, {});
  }
  // The unknown boss 99 gets the same refusal as a boss without attempts, while boss 5 fails on
  // the level.
  expect([enter(1), enter(99), enter(5)]).toMatchObject([2611, 2611, 1000].map(refused));
  bed.pass(13 * 3_600_000, 60_000);
  expect(yun.told(1901).at(-1)!.challengeInfos![0]).toMatchObject({ key: 1, value: 0 });
});

it('a boss that has lost enough hit points gets a shield for eight seconds, or until a well-timed tap', () => {
  enter(1);
  strike(0.6);
  expect(yun.told(1311)).toHaveLength(1);
  expect(boss().isShielded(bed.time)).toBe(true);
  yun.ask(1904, { podun: false });
  expect(boss().isShielded(bed.time)).toBe(true);
  yun.ask(1904, { podun: true });
  expect(yun.told(1313)).toHaveLength(1);
  expect(boss().isShielded(bed.time)).toBe(false);
  // Breaking the shield doesn't reset the marks, so a new shield needs a fall past a further one.
  strike(0.2);
  expect(boss().isShielded(bed.time)).toBe(true);
  bed.pass(8100);
  expect(boss().isShielded(bed.time)).toBe(false);
});

it('gives VIP players the rewards for all remaining attempts at bosses at once, without a fight', () => {
  expect(yun.ask(1906, {}).code).toMatchObject(refused(1010));
  yun.player.role.vipLevel = 3;
  // An unfinished fight must not yield an extra reward.
  enter(1);
  expect(yun.ask(1906, {}).code).toMatchObject(refused(2603));
  yun.ask(1905, {});
  expect(yun.ask(1906, {}).itemDTO!.length).toBeGreaterThan(1);
  // The abandoned fight cost nothing, so both attempts at each boss were still there to be used.
  expect(used()).toEqual([2, 2]);
  expect(yun.ask(1906, {}).code).toMatchObject(refused(2611));
});
