import { openSite } from '../browser/browser';

/** The frame time of a crowded map by that of plain PixiJS with as many sprites, in one page. */
export async function units(): Promise<Record<string, number>> {
  const site = await openSite();
  try {
    const page = await site.open('test/bench/units/index.html');
    page.on('console', (line) => console.log(line.text()));
    await page.waitForFunction('window.measure');
    return await page.evaluate<Record<string, number>>('measure()');
  } finally {
    await site.close();
  }
}
