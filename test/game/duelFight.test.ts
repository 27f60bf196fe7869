/*
 * Follows two automatic duels from the search panel over the map and the result back to the field,
 * and then cuts the connection during duels. The test prepares the hero by commands and switches
 * the automatic mode on and off. `findLeftovers` then starts its own duels, one for each moment of
 * a cut, and returns what did not go away.
 */
import { expect, it } from 'vitest';
import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { DuelModel } from '#social/duel/DuelModel';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { bed } from '../gameBed';

/** Returns everything that is left of a duel after the connection was lost. */
async function findLeftovers(): Promise<string[]> {
  const isThere = () => MapManager.mapType === MapType.DUEL;
  const moments: [name: string, come: () => Promise<unknown>][] = [
    ['while it searches', () => bed.live(500)],
    ['in the fight', () => bed.watch(isThere)],
    [
      'at the result',
      async () => {
        await bed.watch(isThere);
        bed.type('@ lose');
        await bed.watch(() => bed.isOpen(ScreenId.KUAFU_PK_RESULT));
      },
    ],
  ];
  // Problems are collected instead of thrown, so that one run reports on every moment.
  const failed: string[] = [];
  for (const [moment, come] of moments) {
    singleton(DuelModel).startMatching();
    // The search must be visible before the steps of the moment begin, otherwise the cut could
    // come before the duel has started.
    await bed.watch(() => bed.isOpen(ScreenId.KUAFU_PK_MATCHING));
    await come();
    bed.cutLine();
    await bed.live(6000);
    if (MapManager.mapType !== MapType.FIELD) failed.push(`${moment}: the hero is not back`);
    for (const panel of [ScreenId.KUAFU_PK_MATCHING, ScreenId.KUAFU_PK_RESULT]) {
      if (bed.isOpen(panel)) failed.push(`${moment}: panel ${panel} is left`);
    }
  }
  return failed;
}

it('automatic duels follow one after another, and a lost connection leaves no panel of a duel open', async () => {
  await bed.enterAsNewPlayer();
  for (const line of ['@ stage 45', '@ task 3010', '@ level 45', '@ duel']) bed.type(line);
  await bed.live(15_000);
  const model = singleton(DuelModel);
  expect(model.kuafuPkIsOpen).toBe(true);
  model.isKuafupkAutoBattle = true;
  mediatorExec(ScreenId.ARENA, false, 'setTab', true, 1);
  for (let duel = 1; duel <= 2; duel++) {
    await bed.watch(() => bed.isOpen(ScreenId.KUAFU_PK_MATCHING));
    await bed.watch(() => MapManager.mapType === MapType.DUEL);
    expect(bed.isOpen(ScreenId.KUAFU_PK_MATCHING)).toBe(false);
    await bed.watch(() => bed.isOpen(ScreenId.KUAFU_PK_RESULT));
    // The count is exact, but the score has only a lower bound: after the second duel they must be
    // 2 and at least 2.
    expect(model.kuafuPkChallengeCount).toBe(duel);
    expect(model.score).toBeGreaterThanOrEqual(duel);
    await bed.watch(() => MapManager.mapType === MapType.FIELD);
    expect(bed.isOpen(ScreenId.KUAFU_PK_RESULT)).toBe(false);
  }
  // The automatic mode has to end before the cut, or a duel that starts by itself could mix with
  // those that `findLeftovers` starts.
  model.isKuafupkAutoBattle = false;
  bed.cutLine();
  await bed.live(6000);
  expect(await findLeftovers()).toEqual([]);
}, 120_000);
