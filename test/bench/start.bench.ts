import type { Page } from 'playwright-core';
import { ScreenId } from '#framework/core/ScreenId';
import { prepare } from '#tools/prepare';
import { LocalGame } from '#tools/site/LocalGame';
import { packedFiles } from '#tools/site/packs';
import { openSite, type Site } from '../browser/browser';
import { builtGame } from '../browser/builtGame';
import { GamePage } from '../browser/GamePage';
import { WeakLine, type Weakness } from '../browser/WeakLine';

const SLOW_LINE: Weakness = { bytesPerSecond: 400_000 / 8, roundTripMs: 400 };
const PATIENCE_MS = 600_000;
/** Milliseconds that a player spends on the creation of a role. */
const CREATION_MS = 10_000;
/** Factor by which the processor of an old phone is slower than that of this machine. */
const CPU_SLOWDOWN = 4;
/** Milliseconds after the appearance of the first map in which long tasks are counted, too. */
const FIRST_FIGHT_MS = 8000;

const pause = (ms: number): Promise<void> => new Promise((done) => setTimeout(done, ms));

/**
 * Measures how the game starts for a new player: transferred files, waiting time on a slow connection, files without a
 * use, and tasks that block the page.
 */
export async function start(): Promise<Record<string, number>> {
  await prepare();
  const plugin = await builtGame();
  const quick = await withPlayer(plugin, {}, measureFiles);
  const patient = await withPlayer(plugin, SLOW_LINE, measureWait);
  const unpacked = await withPlayer(plugin, {}, countIdleFiles, leavePacksOut);
  const slow = await withPlayer(plugin, {}, measureLongTasks, slowProcessor);
  return { ...quick, ...patient, ...unpacked, ...slow };
}

type Measure = (game: GamePage) => Promise<Record<string, number>>;

async function withPlayer(
  plugin: Awaited<ReturnType<typeof builtGame>>,
  weakness: Weakness,
  measure: Measure,
  prepare?: (page: Page) => unknown,
): Promise<Record<string, number>> {
  const line = new WeakLine(weakness);
  const local = new LocalGame({});
  await local.startServer();
  local.port = await line.to(local.port);
  const site: Site = await openSite([local.plugin, plugin]);
  try {
    const address = `http://localhost:${await line.to(Number(new URL(site.url).port))}/`;
    const game = await GamePage.visit(site, address, 'ann', (page) => {
      page.setDefaultTimeout(PATIENCE_MS);
      return prepare?.(page);
    });
    await game.lookIn();
    return await measure(game);
  } finally {
    await site.close();
    line.close();
    await local.gameServer.stop();
  }
}

async function measureFiles(game: GamePage): Promise<Record<string, number>> {
  await game.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await game.onMap();
  const start = (await filesOf(game)).filter(({ isBeforeMap }) => isBeforeMap);
  // Waits until the first monster dies and leaves its soul, whose picture is the last one that the first fight needs.
  await game.page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => name.includes('/ef/soul/')),
  );
  const pictures = (await filesOf(game)).filter(({ name }) => /\.(png|jpg|webp)/.test(name));
  return {
    'MB until the map shows': megabytes(start),
    'requests until the map shows': start.length,
    'MB of pictures until the first fight has all': megabytes(pictures),
  };
}

/** Disables the packs, so that each file is requested separately, if the game needs it at all. */
const leavePacksOut = (page: Page): Promise<unknown> =>
  page.route(/default\.res\.json/, async (route) => {
    const list = await (await route.fetch()).json();
    await route.fulfill({ json: { ...list, packs: undefined } });
  });

/**
 * Counts files that are loaded but never used by a player who looks at both heroes and plays until the second level.
 */
async function countIdleFiles(game: GamePage): Promise<Record<string, number>> {
  for (const button of ['m_btnMale', 'm_btnFemale', 'm_btnCreate']) {
    await game.tap(ScreenId.CREATE_ROLE, button);
  }
  await game.onMap();
  await game.play('game.Core.hero.level > 1');
  const asked = (await filesOf(game)).map(({ name }) => /resource\/([^?]+)/.exec(name)?.[1]);
  const idle = packedFiles.filter((path) => !asked.includes(path));
  return { [`packed files that nobody asked for: ${idle.join(', ') || 'none'}`]: idle.length };
}

async function measureWait(game: GamePage): Promise<Record<string, number>> {
  await game.reach(19);
  await pause(CREATION_MS);
  await game.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  const tapped = performance.now();
  const seconds = () => (performance.now() - tapped) / 1000;
  await game.page.waitForFunction(() => {
    const files = performance.getEntriesByType('resource');
    return window.game?.Core.isPveScene && files.some(({ name }) => name.includes('/story'));
  });
  const untilStory = seconds();
  await game.onMap();
  await game.page.waitForFunction(() => window.game?.Core.unitEntity?.unit?.getBodyTexture());
  return {
    's from role creation to the story at 400 kbit/s and 400 ms': untilStory,
    's to the moving hero for those who skip it': seconds(),
  };
}

async function slowProcessor(page: Page): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
}

/** Measures the tasks that block the page for more than 50 ms, from the start to the first fight. */
async function measureLongTasks(game: GamePage): Promise<Record<string, number>> {
  await game.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await game.onMap();
  await pause(FIRST_FIGHT_MS);
  const durations = await game.page.evaluate(
    () =>
      new Promise<number[]>((resolve) => {
        new PerformanceObserver((tasks) =>
          resolve(tasks.getEntries().map(({ duration }) => duration)),
        ).observe({ type: 'longtask', buffered: true });
      }),
  );
  const slowed = `with the CPU slowed ${CPU_SLOWDOWN} times`;
  return {
    [`long tasks until the first fight ${slowed}`]: durations.length,
    [`ms of long tasks in all ${slowed}`]: durations.reduce((sum, ms) => sum + ms, 0),
    [`ms of the longest task ${slowed}`]: Math.max(...durations),
  };
}

interface LoadedFile {
  name: string;
  bytes: number;
  isBeforeMap: boolean;
}

/**
 * Returns the files that were transferred, without those from the browser's cache. The map appears with its small
 * picture; everything requested later belongs to the first fight.
 */
async function filesOf(game: GamePage): Promise<LoadedFile[]> {
  const files = await game.page.evaluate(() => {
    const all = ['navigation', 'resource'].flatMap(
      (type) => performance.getEntriesByType(type) as PerformanceResourceTiming[],
    );
    const map = all.find(({ name }) => name.includes('/mini.jpg'))!;
    return all.map(({ name, transferSize: bytes, startTime }) => {
      return { name, bytes, isBeforeMap: startTime <= map.startTime };
    });
  });
  return files.filter(({ name, bytes }) => bytes > 0 && !name.includes('lookout'));
}

const megabytes = (files: LoadedFile[]): number =>
  files.reduce((sum, { bytes }) => sum + bytes, 0) / 1e6;
