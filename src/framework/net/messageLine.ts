/** Fights and walks would fill the log. */
const chatty: ReadonlySet<number> = new Set([1202, 1204, 1205, 1211, 1301, 1302, 1304, 1911]);
const LONGEST = 500;

/** A message as one line of a developer's log, or nothing for those of which there are too many. */
export function messageLine(
  direction: 'sent' | 'received',
  cmd: number,
  type: string,
  record: unknown,
): string | undefined {
  if (chatty.has(cmd)) return undefined;
  const data = JSON.stringify(record) ?? '';
  const shown = data.length > LONGEST ? `${data.slice(0, LONGEST)}…` : data;
  return `[net] ${direction} ${cmd} ${type} ${shown}`;
}
