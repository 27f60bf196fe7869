/*
 * Opens the skills section of the world gallery in a browser, starts everything on its panel at
 * once and compares the hits in the panel's log with the skills that should hit. The page and the
 * site are shared through variables that `beforeAll` fills.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { TrainingGround } from '#tools/world-gallery/TrainingGround';
import { openSite, type Site } from './browser';

declare const field: TrainingGround;

let site: Site;
let page: Page;

beforeAll(async () => {
  site = await openSite();
  page = await site.open('world-gallery.html#skills', { width: 1000, height: 1136 });
  await page.waitForFunction('window.field');
});
afterAll(() => site.close());

it('plays all skills and events of a fight at the same time without an error', async () => {
  // Clicks all buttons at once. Only skills without a movement of the hero are expected to hit, because movements
  // replace each other.
  const expected = await page.evaluate(() => {
    for (const button of document.querySelectorAll<HTMLElement>('#panel button')) button.click();
    return field.skills.filter(({ hasAction }) => !hasAction).map(({ id }) => id);
  });
  const hits = () =>
    page.evaluate(() => {
      const lines = [...document.querySelectorAll('#panel li')].map((line) => line.textContent);
      // A line with `→ 1302` and `"skillType":"12"` gives `12`. Other lines give an empty list,
      // which `flatMap` drops.
      return lines.flatMap((line) => /→ 1302 .*"skillType":"(\d+)"/.exec(line)?.[1] ?? []);
    });
  // Hits arrive over time, so the log is read repeatedly. Further hits, repeated ones and any
  // order are accepted.
  await expect.poll(hits).toEqual(expect.arrayContaining(expected));
  expect(site.errors).toEqual([]);
});
