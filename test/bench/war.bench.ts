import { prepare } from '#tools/prepare';
import { AllScreens } from '../walk/AllScreens';
import { SMALL } from './measurePage';

/**
 * Returns the script time of a frame in the war of the camps, divided by that on an empty field with the same screens.
 */
export async function war(): Promise<Record<string, number>> {
  await prepare();
  const game = await AllScreens.open(SMALL);
  try {
    await game.page.addScriptTag({ type: 'module', url: '/test/bench/war/page.ts' });
    await game.page.waitForFunction('window.measure');
    return await game.page.evaluate<Record<string, number>>('measure()');
  } finally {
    await game.close();
  }
}
