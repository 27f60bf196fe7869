export const frame = () => new Promise(requestAnimationFrame);

export async function waitFor(
  isTrue: () => unknown,
  patience = Number.POSITIVE_INFINITY,
): Promise<void> {
  const end = performance.now() + patience;
  while (!isTrue() && performance.now() < end) await frame();
}
