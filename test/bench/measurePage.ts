import { openSite } from '../browser/browser';

/**
 * Size of the page. It is small, because scripts are measured, not the drawing, which the processor does here in place
 * of a graphics card.
 */
export const SMALL = { width: 160, height: 284 };

/** Returns the results of a benchmark that runs in a browser: `page.ts` in the folder of this name. */
export async function measurePage(name: string): Promise<Record<string, number>> {
  const site = await openSite();
  try {
    const page = await site.run(`test/bench/${name}/page.ts`, { size: SMALL });
    await page.waitForFunction('window.measure');
    return await page.evaluate<Record<string, number>>('measure()');
  } finally {
    await site.close();
  }
}
