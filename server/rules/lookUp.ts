/**
 * Returns the row that an object holds under a key from a client. Without this function, plain objects would also
 * answer to keys such as "constructor". The game's tables have no such keys and may be read directly.
 */
export const lookUp = <Row>(
  rows: Readonly<Partial<Record<string, Row>>> | undefined,
  key: string,
): Row | undefined => (rows && Object.hasOwn(rows, key) ? rows[key] : undefined);
