/*
 * Loads the same package of layouts three times in one page while the test makes the first two
 * downloads fail. The third attempt must succeed, so a failure must not be remembered.
 */
import { expect, it } from 'vitest';
import { openSite } from './browser';

it('a package of screen layouts can be loaded after earlier attempts to download it have failed', async () => {
  const site = await openSite();
  try {
    const page = await site.open('test/browser/blank.html');
    const answers = ['abort', 'abort', 'continue'] as const;
    let requests = 0;
    // Each request takes the next answer, so the test relies on one request for each attempt.
    await page.route('**/dialogue.layout.ts*', (route) => route[answers[requests++]!]());
    await page.evaluate(`
      import('/src/framework/resource/VQBinaryProcessor.ts')
        .then((module) => { window.processor = new module.VQBinaryProcessor(); })`);
    const load = () =>
      page.evaluate(`
        processor.load(null, { name: 'dialogue', url: 'dialogue' })
          .then((items) => typeof items.Dialogue, (error) => error.message)`);
    // The array awaits each load before it starts the next, which keeps attempts and answers in
    // step.
    const results = [await load(), await load(), await load()];
    expect(results).toEqual(['cannot load dialogue', 'cannot load dialogue', 'function']);
  } finally {
    await site.close();
  }
});
