/**
 * `npm run play` runs three players through this file side by side. `DAYS=3` ends earlier, `FIRST_DAY=5` continues the
 * last run. `npx vitest run --project "player 2"` runs only one player.
 *
 * To see such a world, copy `.cache/play/1-day4.json` or `1-minute30.json` to `.cache/roles.json`, and open the game
 * with `?user=ann`.
 */
import { appendFileSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { TaskProxy } from '#pve/tasks/TaskProxy';
import type { Saved } from '#server/store/Store';
import { Currency } from '#tables/items/Currency';
import { bed } from '../gameBed';
import { habits } from './habits';
import { knownThings } from './knownThings';
import { TirelessDays } from './TirelessDays';
import { Wallet } from './Wallet';

const SEED = Number(process.env.SEED);
const DAYS = Number(process.env.DAYS ?? 14);
/** First day of this run. If it is not the first day of the game, the run continues the saved world of the last run. */
const FIRST_DAY = Number(process.env.FIRST_DAY ?? 1);
/** Minutes of the first day after which the world is saved. */
const firstMinutes = [1, 30, 60];
/**
 * Start times of the player's visits on each later day, with their length in minutes. Duels, the beast and the war have
 * fixed times.
 */
const visits = [
  ['08:00', 6],
  ['19:53', 6],
  ['20:29', 5],
  ['21:09', 5],
] as const;
/** Money that each of the three players spends in a week, in yuan */
const allowances = [0, 6, 30];

const FOLDER = '.cache/play';
const DIARY = `${FOLDER}/${SEED}.log`;
const fileOf = (time: string): string => `${FOLDER}/${SEED}-${time}.json`;

it(`the automatic player ${SEED} makes progress during ${DAYS} days in the game`, async () => {
  mkdirSync(FOLDER, { recursive: true });
  if (FIRST_DAY === 1) {
    rmSync(DIARY, { force: true });
    await bed.enterAsNewPlayer();
  } else {
    await bed.goOn(JSON.parse(readFileSync(fileOf(`day${FIRST_DAY - 1}`), 'utf8')));
    await bed.until(() => singleton(TaskProxy).nextGuanka !== undefined);
  }
  const wallet = new Wallet(bed.server!.game, 0);
  vi.spyOn(globalThis.platform!, 'pay').mockImplementation(wallet.pay);
  const days = new TirelessDays(SEED, (line) => appendFileSync(DIARY, `${line}\n`));
  const known = new Set(FIRST_DAY === 1 ? [] : present());
  const dullDays: number[] = [];
  for (let day = FIRST_DAY; day <= DAYS && !days.complaint; day++) {
    if (day % 7 === 1) wallet.money += allowances[SEED - 1] ?? 0;
    if (day === 1) await playFirstHour(days);
    else await playDay(days, day);
    process.stdout.write(
      `player ${SEED}, ${days.time}: ${standing(day)}, ${wallet.spent} yuan spent\n`,
    );
    const news = present().filter((thing) => !known.has(thing));
    for (const thing of news) known.add(thing);
    process.stdout.write(`player ${SEED}, new on day ${day}: ${news.join(', ')}\n`);
    if (news.length === 0) dullDays.push(day);
    keepWorld(`day${day}`);
  }
  expect(days.complaint).toBeUndefined();
  expect(dullDays, 'days that bring nothing new').toEqual([]);
}, 0);

async function playFirstHour(days: TirelessDays): Promise<void> {
  let played = 0;
  for (const minute of firstMinutes) {
    await days.play(minute - played);
    played = minute;
    keepWorld(`minute${minute}`);
  }
}

async function playDay(days: TirelessDays, day: number): Promise<void> {
  days.player.plan(habits);
  for (const [time, minutes] of visits) {
    if (days.complaint) return;
    await days.sleepUntil(day, time);
    await days.play(minutes);
  }
}

function keepWorld(time: string): void {
  writeFileSync(fileOf(time), JSON.stringify(presentWorld()));
}

/** Returns the world with its clock, which continues from here when it is opened again. */
function presentWorld(): Saved {
  const { roles, world } = bed.store;
  const shift = bed.server!.game.clock.now - vi.getRealSystemTime();
  return { roles, world: { ...world, calendar: { ...world.calendar, shift } } };
}

/** Returns the features and items that the player has seen. */
function present(): string[] {
  const { game } = bed.server!;
  return knownThings(game, game.players.get(Core.hero!.id)!);
}

/** Returns the player's progress beside the expected one, and its unspent resources. */
function standing(day: number): string {
  const { id, level, power, vipLevel } = Core.hero!;
  const stage = singleton(TaskProxy).nextGuanka?.id;
  const { game } = bed.server!;
  const player = game.players.get(id)!;
  const money = Object.entries(Currency)
    .filter(([, id]) => id !== Currency.EXPERIENCE)
    .map(([name, id]) => `${game.goods.count(player, id)} ${name.toLowerCase()}`);
  const spent = game.actionCounter.count(player, 'spent', Currency.DIAMOND, day, day);
  return `level ${level}, power ${power}, stage ${stage}, VIP ${vipLevel}, ${money.join(', ')}, ${spent} diamond spent`;
}
