import { expect, it, vi } from 'vitest';
import type { Saved } from '#server/store/Store';

/** The first tasks, up to the one that follows the fox. */
const LAST_TASK = 50;
const WEAR_TASK = 30;
const MOST_SECONDS = 300;

it('page and server begin anew after each of the first tasks, and the road goes on', async () => {
  const tasks: number[] = [];
  let saved: Saved = { roles: [], world: {} };
  for (let task = 0; task < LAST_TASK; tasks.push(task)) {
    vi.resetModules();
    const { bed } = await import('../gameBed');
    const { TirelessPlayer } = await import('../player/TirelessPlayer');
    const { upperLayers } = await import('#framework/upperLayers');
    const { ScreenId } = await import('#framework/core/ScreenId');
    bed.store.roles.push(...saved.roles);
    Object.assign(bed.store.world, saved.world);
    await bed.start();
    bed.startWholeServer();
    if (saved.roles.length === 0) await bed.createRole();
    else {
      await bed.until(() => bed.isOpen(ScreenId.SERVER));
      bed.tap(ScreenId.SERVER, 'm_btnStart');
    }
    await bed.until(() => bed.core.isLogin && upperLayers.getMainTask());

    const player = new TirelessPlayer();
    const isSame = () => (upperLayers.getMainTask()?.id ?? 0) <= task;
    for (let second = 0; isSame() && second < MOST_SECONDS; second++) {
      await bed.live(1000);
      player.act();
    }
    expect(isSame(), player.diary.slice(-20).join(', ')).toBe(false);
    task = upperLayers.getMainTask()!.id;
    saved = JSON.parse(JSON.stringify({ roles: bed.store.roles, world: bed.store.world }));
    vi.useRealTimers();
  }
  // Whoever has found and put on a good piece before is done at once with the task to wear one.
  expect(tasks.filter((task) => task !== WEAR_TASK)).toEqual([10, 20, 40, 50]);
}, 600_000);
