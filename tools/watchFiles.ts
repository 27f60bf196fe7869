import type { Page, Request } from 'playwright-core';

/**
 * Time without requests after which all pictures count as loaded. It must be long enough for figures, which request a
 * second sheet of pictures shortly after the first.
 */
const QUIET_MS = 1000;

/** Returns a function that waits for the pictures of a page, some of which may still have to be painted. */
export function watchFiles(page: Page): () => Promise<void> {
  const coming = new Set<Request>();
  page.on('request', (request) => coming.add(request));
  page.on('requestfinished', (request) => coming.delete(request));
  page.on('requestfailed', (request) => coming.delete(request));
  return async () => {
    do await page.waitForTimeout(QUIET_MS);
    while (coming.size > 0);
  };
}
