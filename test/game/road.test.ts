/*
 * Goes through two tables: the link of a main task must open its screen, and the target of a guide
 * row must be a button known to its screen. A bad link stops the test at once, while unknown
 * buttons are gathered and reported together.
 */
import { expect, it, vi } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { openPanel } from '#framework/modules/openPanel';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { bed } from '../gameBed';

it('every main task opens an existing screen, and every arrow of the tutorial points at an existing button', async () => {
  await bed.enterAsNewPlayer();
  // Some tasks lead to screens that only members of a camp can open.
  bed.type('@ camp 1');
  await bed.until(() => bed.core.hero!.camp === '1');
  vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(true);

  for (const row of Object.values($DD.MainTask)) {
    // Reads only the leading digits of the link. Rows without a number give NaN and are skipped,
    // as is 0.
    const screen = Number.parseInt(row!.linkPanel, 10);
    if (!screen) continue;
    // Closes the screen first, so that an earlier row can't have opened it already.
    toggle(screen, -1);
    expect(openPanel(row!.linkPanel), row!.name).toBe(true);
    await bed.until(() => bed.isOpen(screen));
  }
  const lost: string[] = [];
  for (const row of Object.values($DD.Guide)) {
    const [screen, key] = row!.target.split(':') as [string, string];
    toggle(Number(screen), 1);
    await bed.until(() => bed.isOpen(Number(screen)));
    if (!ModuleStateHelp.helps.get(Number(screen))?.getModuleStateVO(key)) lost.push(row!.target);
  }
  expect(lost).toEqual([]);
}, 120_000);
