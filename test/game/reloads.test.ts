/*
 * Plays the first main tasks in rounds, each with freshly loaded modules and a store filled from
 * the round before. Only `saved` and the id of the task carry over. A `TirelessPlayer` acts once a
 * second until the main task changes, then the store is copied for the next round.
 */
import { expect, it, vi } from 'vitest';
import type { Saved } from '#server/store/Store';

/** Id of the last main task that is checked, which follows the arrival of the fox. */
const LAST_TASK = 50;
const MOST_SECONDS = 300;

it('the player can finish the first tasks even if both page and server restart after each task', async () => {
  const reached: string[] = [];
  let saved: Saved = { roles: [], world: {} };
  let task = 0;
  while (task < LAST_TASK) {
    // Without this, the imports below would return the modules of the last round with their old
    // state. Static imports at the top would have the same effect.
    vi.resetModules();
    const { bed } = await import('../gameBed');
    const { TirelessPlayer } = await import('../player/TirelessPlayer');
    const { upperLayers } = await import('#framework/upperLayers');
    const { ScreenId } = await import('#framework/core/ScreenId');
    bed.store.roles.push(...saved.roles);
    Object.assign(bed.store.world, saved.world);
    await bed.start();
    bed.startWholeServer();
    // Tasks whose goal was reached early are finished at once, which only the server sees.
    bed.server!.game.actionCounter.listen('reachedTask', (_, id) => reached.push(id));
    if (saved.roles.length === 0) await bed.createRole();
    else {
      await bed.until(() => bed.isOpen(ScreenId.SERVER));
      bed.tap(ScreenId.SERVER, 'm_btnStart');
    }
    await bed.until(() => bed.core.isLogin && upperLayers.getMainTask());

    const player = new TirelessPlayer();
    // While no main task is known, its id counts as 0, so the player keeps acting.
    const isSame = () => (upperLayers.getMainTask()?.id ?? 0) <= task;
    for (let second = 0; isSame() && second < MOST_SECONDS; second++) {
      await bed.live(1000);
      player.act();
    }
    expect(isSame(), player.diary.slice(-20).join(', ')).toBe(false);
    task = upperLayers.getMainTask()!.id;
    // The round trip through JSON makes a deep copy, so the next server shares no objects with
    // this one.
    saved = JSON.parse(JSON.stringify({ roles: bed.store.roles, world: bed.store.world }));
    vi.useRealTimers();
  }
  expect(reached.slice(0, 4)).toEqual(['20', '30', '40', '50']);
}, 600_000);
