/**
 * Saves a picture of a component of a layout file: `npm run preview boss Boss multi` shows the component `Boss` of
 * `boss.layout.ts` on its page "multi", and without "multi" on each of its pages. `npm run preview all` puts all
 * screens of the running game on contact sheets, `npm run preview all BAG` those with this name, and `npm run preview
 * all 390x844 BAG` shows them on a phone of this size.
 */
import { mkdirSync } from 'node:fs';
import { openSite, type Site } from '../test/browser/browser';
import { prepare, prepareTables } from './prepare';
import { previewAll } from './previewAll';
import { paintedOnDemand } from './site/paintedOnDemand';
import { watchFiles } from './watchFiles';

const folder = 'screenshots';
const [packageName, component, wanted] = process.argv.slice(2);
/** Screen size of the smallest phones that the game is designed for. */
const PHONE = '360x639';

/** Saves a picture of one page of the component. Returns the names of all its pages. */
async function draw(site: Site, page = ''): Promise<string[]> {
  const address = [packageName, component, page].filter(Boolean);
  const tab = await site.run('tools/previewPage.ts', { hash: address.join('/') });
  const filesCame = watchFiles(tab);
  const isDone = () => document.body.dataset.pages;
  while (site.errors.length === 0 && (await tab.evaluate(isDone)) === undefined) {
    await tab.waitForTimeout(50);
  }
  if (site.errors.length > 0) return [];
  await filesCame();
  const file = `${folder}/${address.join('-')}.png`;
  await tab.screenshot({ path: file });
  console.log(file);
  const pages = (await tab.evaluate(isDone)) ?? '';
  await tab.close();
  return pages.split(' ').filter(Boolean);
}

async function drawPages(): Promise<void> {
  if (!packageName || !component)
    throw new Error('Usage: npm run preview PACKAGE COMPONENT [PAGE]');
  const workshop = await prepareTables();
  void workshop.paintInBackground();
  const site = await openSite([paintedOnDemand(workshop)]);
  const pages = await draw(site, wanted);
  if (!wanted) for (const page of pages.slice(1)) await draw(site, page);
  await site.close();
  for (const error of site.errors) console.error(error);
  if (site.errors.length > 0) process.exitCode = 1;
}

async function drawAll(): Promise<void> {
  // Paint all pictures first, because missing ones would be reported as errors.
  await prepare();
  const hasSize = /^\d+x\d+$/.test(component ?? '');
  const [width, height] = (hasSize ? component! : PHONE).split('x').map(Number) as [number, number];
  await previewAll(folder, { width, height }, hasSize ? wanted : component);
}

mkdirSync(folder, { recursive: true });
await (packageName === 'all' ? drawAll() : drawPages());
// Exits without painting the remaining pictures, which nobody has requested.
process.exit();
