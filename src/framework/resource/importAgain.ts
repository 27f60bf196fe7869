let retries = 0;

/**
 * Returns a function that imports a failed module again. Chromium never requests its address again, so the function
 * adds a suffix to the address, which is read from the error.
 */
export function importAgain<Module>(
  load: () => Promise<Module>,
  error: unknown,
): () => Promise<Module> {
  const address = /https?:[^\s?]+/.exec(String(error))?.[0];
  return address ? () => import(/* @vite-ignore */ `${address}?again=${++retries}`) : load;
}
