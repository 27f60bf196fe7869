import { openSite } from '../browser/browser';

/** Our frame time by that of plain PixiJS doing the same, in one page. */
export async function engine(): Promise<Record<string, number>> {
  const site = await openSite();
  try {
    const page = await site.open('test/bench/engine/index.html');
    page.on('console', (line) => console.log(line.text()));
    await page.waitForFunction('window.measure');
    return await page.evaluate<Record<string, number>>('measure()');
  } finally {
    await site.close();
  }
}
