/**
 * Returns the median time of each action in milliseconds. The actions run in turn, so that a busy machine slows them
 * all equally.
 */
export function medianTimes<const Actions extends readonly (() => unknown)[]>(
  actions: Actions,
  rounds: number,
): { [Place in keyof Actions]: number } {
  const times = actions.map((): number[] => []);
  for (let round = 0; round < rounds; round++) {
    actions.forEach((action, i) => {
      const began = performance.now();
      action();
      times[i]!.push(performance.now() - began);
    });
  }
  return times.map((list) => list.sort((a, b) => a - b)[rounds >> 1]) as never;
}
