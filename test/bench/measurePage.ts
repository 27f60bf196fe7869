import { openSite } from '../browser/browser';

/** The figures that a page of this folder finds. */
export async function measurePage(name: string): Promise<Record<string, number>> {
  const site = await openSite();
  try {
    const page = await site.open(`test/bench/${name}/index.html`);
    page.on('console', (line) => console.log(line.text()));
    await page.waitForFunction('window.measure');
    return await page.evaluate<Record<string, number>>('measure()');
  } finally {
    await site.close();
  }
}
