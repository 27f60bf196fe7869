import { openSite } from '../browser/browser';

/** What is measured is the work of the scripts, not that of a processor that stands in for a graphics card. */
export const SMALL = { width: 160, height: 284 };

/** The figures that a page of this folder finds. */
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
