import { afterAll, beforeAll, expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { HOUR } from '#server/rules/Clock';
import { LocalGame } from '#tools/site/LocalGame';
import { openSite, type Site } from './browser';
import { builtGame } from './builtGame';
import { FastClock } from './fastClock';
import { GamePage } from './GamePage';

/** Numbers of the milestones of the start, as the log names them */
const Step = { BATTLE: 22, STORY_OVER: 24 } as const;
/** Id of the last main task that is checked. It is the first one after the fox has joined the hero. */
const LAST_TASK = 60;

const local = new LocalGame({});
const clock = new FastClock(8, local);
let site: Site;
/** Number of test users so far. Each attempt has a new one. */
let users = 0;
const newUser = () => `player${++users}`;

beforeAll(async () => {
  await local.startServer();
  site = await openSite([local.plugin, await builtGame()]);
}, 120_000);
afterAll(async () => {
  await site.close();
  await local.gameServer.stop();
  clock.stop();
});

/** Creates a role and waits for the battle of the opening story. */
async function begin(user: string): Promise<GamePage> {
  const game = await GamePage.open(site, user, (page) => clock.lead(page));
  await game.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await game.reach(Step.BATTLE);
  return game;
}

const sessionOf = (user: string) =>
  [...local.gameServer.sessions].find(({ userId }) => userId === `open-${user}`);

/** Returns the player's progress on the server. */
function standingOf(user: string) {
  const { petId, records } = local.store.find(`open-${user}`, 1)!;
  const { next } = records!.stages as { next: number };
  const { entries } = records!.settings as { entries: string[] };
  const told = entries.filter((entry) => entry.startsWith('chapter'));
  return { petId, task: (records!.task as { id: number }).id, next, told };
}

async function playThrough(user: string): Promise<void> {
  const game = await begin(user);
  await game.reach(Step.STORY_OVER);
  await game.onMap();
  await game.play('game.player.task >= 60', false);
}

/**
 * Plays like `playThrough`, but loses the connection in the battle of the opening story, and reloads the page after
 * each task.
 */
async function playWithLosses(user: string): Promise<void> {
  const game = await begin(user);
  sessionOf(user)!.cut();
  await game.reach(Step.STORY_OVER);
  await game.onMap();
  for (let task = 10; task < LAST_TASK; ) {
    const next = await game.play(`game.player.task > ${task} && game.player.task`, false);
    task = next as number;
    await game.load();
    await game.tap(ScreenId.SERVER, 'm_btnStart');
    await game.onMap();
  }
}

it('the opening story and the first tasks end the same way with and without lost connections and reloads', async () => {
  const [ann, bob] = [newUser(), newUser()];
  await Promise.all([playThrough(ann), playWithLosses(bob)]);
  expect(standingOf(bob)).toEqual(standingOf(ann));
  expect(site.errors).toEqual([]);
}, 600_000);

/** Waits until the report about offline income has counted up to its final numbers. */
async function hasCountedUp(game: GamePage): Promise<void> {
  let last: string | undefined = '+0';
  const hasStopped = async () => {
    const before = last;
    last = await game.text(ScreenId.OFFTIME, 'm_txtExp');
    return last !== '+0' && last === before;
  };
  await expect.poll(hasStopped, { interval: 300, timeout: 20_000 }).toBe(true);
}

it('after eight hours of sleep, a phone reports the same income of the hero as after eight hours offline', async () => {
  const eve = newUser();
  const game = await GamePage.open(site, eve, (page) => clock.lead(page));
  await game.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await game.onMap();
  await game.tap(ScreenId.WELCOME, 'm_btnStart');
  const report = async () => {
    await game.shows(ScreenId.OFFTIME, 'm_txtHours', '8');
    await hasCountedUp(game);
    const texts = ['m_txtExp', 'm_txtCoin', 'm_txtNewLevel'].map((member) =>
      game.text(ScreenId.OFFTIME, member),
    );
    const [exp, coins, level] = await Promise.all(texts);
    expect(level).toBe(`Lv.${(await game.onMap()).level}`);
    return [Number(exp), Number(coins)];
  };
  local.gameServer.game.answer(sessionOf(eve)!, 1356, { text: '@ away 8h' });
  const away = await report();
  await game.page.evaluate((id) => window.game!.facade.toggle(id, -1), ScreenId.OFFTIME);
  const isGone = () => expect.poll(() => sessionOf(eve) === undefined).toBe(true);
  await clock.sleep(game.page, 8 * HOUR, isGone);
  // This income may be slightly higher, because the clock continues while the page wakes up.
  const asleep = await report();
  for (const [index, gain] of asleep.entries()) expect(gain / away[index]!).toBeCloseTo(1, 1);
}, 200_000);
