/*
 * Simulates a camp war between two players of different camps, joined by whatever the neighbours
 * feature adds, and writes one line per minute to a log for reading. The only expectation is that
 * yun may enter; the course of the fight is recorded, not checked.
 */
import { writeFileSync } from 'node:fs';
import { beforeEach, expect, it } from 'vitest';
import { Hero } from '#server/fight/Hero';
import { Monster } from '#server/fight/Monster';
import { features } from '#server/features';
import { neighbours } from '#server/game/boot/neighbours';
import { seededRandom } from '#tools/art/random';
import { bed, useOwnServer, yun } from '../../../test/ownServer';
import type { TestPlayer } from '../../../test/serverBed';

useOwnServer(45, [...features, neighbours]);
let ann: TestPlayer;
beforeEach(() => {
  const random = seededRandom(3);
  // Each read of chance draws the next number of a seeded sequence, so runs can be compared.
  Object.defineProperty(bed, 'chance', { get: random });
  ann = bed.join('安然', 45);
  yun.type('@ camp 1');
  ann.type('@ camp 2');
  yun.type('@ war');
  for (const player of [yun, ann]) player.login();
  bed.pass(10_000);
});

it('sim', () => {
  const log: unknown[] = [];
  expect(yun.ask(2191, {}).code).toMatchObject({ ok: true });
  const { field } = bed.game.maps.instanceOf(yun.player)!;
  const boss = field.find(Monster)[0]!;
  log.push([boss.strength.hp, new Date(bed.time).toString()]);
  for (let minute = 1; minute <= 20; minute++) {
    // The last step is 40 seconds; with the 10 from the setup, the clock stops 10 seconds short of
    // 20 minutes.
    bed.pass(60_000 - (minute === 20 ? 20_000 : 0));
    const heroes = field.find(Hero);
    log.push([minute, (boss.hp / boss.strength.hp).toFixed(2), heroes.length, heroes.filter((h) => !h.isAlive).length, field.gatheringPoints.size, JSON.stringify(yun.ask(2197, {})), heroes.map((h) => h.level).join(' ')]);
  }
  writeFileSync('/tmp/war.log', log.map((l: any) => l.join(' ')).join('\n'));
});
