import { ticker } from '#engine/time/ticker';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CampBattleProxy } from '#social/campwar/CampBattleProxy';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { closePages } from '#world/overlayQueue';
import { AIManager } from '#world/units/ai/AIManager';
import { FightController } from '#world/units/FightController';
import { order } from '../../walk/order';
import { waitFor } from '../../walk/waitFor';

const PATIENCE_MS = 30_000;
/** Milliseconds until all players have reached the boss. */
const GATHERING_MS = 20_000;
const MEASURING_MS = 30_000;
const NEWS_MS = 10_000;
/** Share of the frames that count. The slowest ones were disturbed by other processes. */
const UNDISTURBED = 0.9;

/** Frame times in milliseconds, the shortest first. */
interface Cost {
  scripts: number[];
  whole: number[];
}

const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** Measures the game's next frames. */
async function measureFrames(): Promise<Cost> {
  const scripts: number[] = [];
  const whole: number[] = [];
  const { drawing } = ticker;
  const step = ticker.step;
  const draw = drawing.run;
  let drawn = 0;
  drawing.run = (time) => {
    const began = performance.now();
    draw.call(drawing, time);
    drawn = performance.now() - began;
  };
  ticker.step = () => {
    const began = performance.now();
    step.call(ticker);
    const time = performance.now() - began;
    scripts.push(time - drawn);
    whole.push(time);
  };
  await pause(MEASURING_MS);
  Object.assign(drawing, { run: draw });
  Object.assign(ticker, { step });
  return { scripts: scripts.sort(byLength), whole: whole.sort(byLength) };
}

const byLength = (a: number, b: number): number => a - b;
const median = (times: readonly number[]): number => times[times.length >> 1]!;

function mean(times: readonly number[]): number {
  const calm = times.slice(0, UNDISTURBED * times.length);
  return calm.reduce((sum, time) => sum + time) / calm.length;
}

const findBoss = () =>
  MapManager.mapType === MapType.CAMP_BATTLE ? singleton(FightController).findBoss() : undefined;

async function goToWar(): Promise<void> {
  for (const line of ['camp 1', 'war']) await order(`@ ${line}`);
  await waitFor(() => singleton(CampBattleProxy).isOpen, PATIENCE_MS);
  getProxySync(ServiceId.CAMP_BATTLE)!.tribeBattleEnter_C2S();
  await waitFor(findBoss, PATIENCE_MS);
  // Sends the hero to the boss. By itself, it might gather alone at the edge of the map, far from the crowd.
  singleton(AIManager).sendHeroTo(findBoss()!.guid);
  await pause(GATHERING_MS);
}

Object.assign(window, {
  async measure() {
    // Closes the offers and messages that open one after the other for a player who owns everything.
    const closing = setInterval(closePages, 500);
    await pause(NEWS_MS);
    const field = await measureFrames();
    clearInterval(closing);
    const unitsOnField = singleton(FightController).unitDict.size;
    await goToWar();
    const war = await measureFrames();
    return {
      'units in the war': singleton(FightController).unitDict.size,
      'units on the field': unitsOnField,
      'ms a frame in the war': mean(war.whole),
      'war by field': mean(war.whole) / mean(field.whole),
      'without drawing': mean(war.scripts) / mean(field.scripts),
      'without drawing, in the median': median(war.scripts) / median(field.scripts),
    };
  },
});
