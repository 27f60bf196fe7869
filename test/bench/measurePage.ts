import { openSite } from '../browser/browser';

/** A small page, because the scripts are measured and not the processor that draws in place of a graphics card. */
export const SMALL = { width: 160, height: 284 };

/** Returns the figures of a page in this folder. */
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
