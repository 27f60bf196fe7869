/** Commands left out of the log, because fights and walks would fill it. */
const frequentCommands: ReadonlySet<number> = new Set([
  1202, 1204, 1205, 1211, 1301, 1302, 1304, 1911,
]);
const LONGEST = 500;

/** Returns the line for a message in a developer's log, or undefined for those that are too frequent. */
export function messageLine(
  direction: 'sent' | 'received',
  cmd: number,
  type: string,
  record: unknown,
): string | undefined {
  if (frequentCommands.has(cmd)) return undefined;
  const data = JSON.stringify(record) ?? '';
  const shown = data.length > LONGEST ? `${data.slice(0, LONGEST)}…` : data;
  return `[net] ${direction} ${cmd} ${type} ${shown}`;
}
