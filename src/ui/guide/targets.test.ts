import { expect, it, vi } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';

it('each button to which the guide points is there, and each screen to which a task leads', async () => {
  const { bed } = await import('../../../test/gameBed');
  await bed.start();
  bed.startServer();
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  bed.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await bed.until(() => bed.isOpen(ScreenId.CENTER));
  const { upperLayers } = await import('#framework/upperLayers');
  const { $DD } = await import('#tables/DD');
  const { ModuleStateHelp } = await import('../unlocking/ModuleStateHelp');
  upperLayers.checkModuleOpenByPanelID = () => true;

  const targets = Object.values($DD.Guide).map((step) => step!.target);
  expect(targets.length).toBeGreaterThan(10);
  const links = Object.values($DD.MainTask).flatMap((task) => task!.linkPanel || []);
  for (const link of new Set([...targets, ...links])) {
    const [screen, key] = link.split(':');
    bed.open(Number(screen));
    await bed.until(() => bed.isOpen(Number(screen)));
    if (!targets.includes(link)) continue;
    const part = ModuleStateHelp.helps.get(Number(screen))?.getModuleStateVO(key!);
    expect(part, link).toBeDefined();
  }
  expect(bed.faults).toEqual([]);
  vi.useRealTimers();
  vi.unstubAllGlobals();
}, 60_000);
