import type { Page, Request } from 'playwright-core';

/** Figures ask for their next sheet a moment after the first. */
const QUIET_MS = 1000;

/** Gives what waits for the pictures of a page, some of which are painted only now. */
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
