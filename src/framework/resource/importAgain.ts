let retries = 0;

/**
 * Chromium never asks again for a module that has failed, except at another address. The error names the old one; what
 * is given here asks at a new one.
 */
export function importAgain<Module>(
  load: () => Promise<Module>,
  error: unknown,
): () => Promise<Module> {
  const address = /https?:[^\s?]+/.exec(String(error))?.[0];
  return address ? () => import(/* @vite-ignore */ `${address}?again=${++retries}`) : load;
}
