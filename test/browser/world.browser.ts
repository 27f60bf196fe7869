import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Field } from '#tools/world-gallery/Field';
import { openSite, type Site } from './browser';

declare const field: Field;
declare const tapped: unknown[];

let site: Site;
let page: Page;

beforeAll(async () => {
  site = await openSite();
  page = await site.open('world-gallery.html#map/1305/1300/1300');
  await page.waitForFunction('window.field');
  await page.evaluate(() => {
    // The monster is far away from the hero, so that neither has to step aside for the other.
    field.put('monster_16', 1800, 1330);
    Object.assign(window, { tapped: [] });
    const { stage } = field.hero.body;
    stage!.on('tap', ({ target }) => tapped.push(target === stage));
  });
});
afterAll(() => site.close());

/** Returns the hero's position on the map and on the page, and whether it is drawn in front of the monster. */
const look = () =>
  page.evaluate(() => {
    const { hero } = field;
    const { body } = hero;
    const { x, y } = body.localToGlobal(0, 0);
    return {
      map: [hero.x, hero.y],
      screen: [x, y],
      isInFront: body.parent!.children.at(-1) === body,
    };
  });

it('the camera follows the hero, who is drawn behind units that stand further down on the map', async () => {
  const middle = [345, 671];
  expect(await look()).toEqual({ map: [1300, 1300], screen: middle, isInFront: false });
  await page.touchscreen.tap(545, 671);
  await expect.poll(look).toEqual({ map: [1500, 1300], screen: middle, isInFront: false });
  await page.touchscreen.tap(245, 771);
  await expect.poll(look).toEqual({ map: [1400, 1400], screen: middle, isInFront: true });
  expect(await page.evaluate(() => tapped)).toEqual([true, true]);
  expect(site.errors).toEqual([]);
});
