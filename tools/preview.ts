/**
 * Draws a component of a layout file: `npm run preview boss Boss multi`. Without a page it draws all of them.
 */
import { mkdirSync } from 'node:fs';
import { openSite, type Site } from '../test/browser/browser';

const folder = 'screenshots';
const [packageName, component, wanted] = process.argv.slice(2);

/** Gives the names of the component's pages. */
async function draw(site: Site, page = ''): Promise<string[]> {
  const address = [packageName, component, page].filter(Boolean);
  const tab = await site.open(`/tools/preview/index.html#${address.join('/')}`);
  await tab.waitForFunction(() => document.body.dataset.pages !== undefined, null, {
    timeout: 10_000,
  });
  await tab.waitForTimeout(300);
  const file = `${folder}/${address.join('-')}.png`;
  await tab.screenshot({ path: file });
  console.log(file);
  const pages = await tab.evaluate(() => document.body.dataset.pages ?? '');
  await tab.close();
  return pages.split(' ').filter(Boolean);
}

if (!packageName || !component) throw new Error('Usage: npm run preview PACKAGE COMPONENT [PAGE]');
mkdirSync(folder, { recursive: true });
const site = await openSite();
try {
  const pages = await draw(site, wanted);
  if (!wanted) for (const page of pages.slice(1)) await draw(site, page);
} finally {
  for (const error of site.errors) console.error(error);
  await site.close();
}
