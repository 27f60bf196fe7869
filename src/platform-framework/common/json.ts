/** The parsed value, or undefined for a text that is no JSON. */
export function parseJson(text: string): any {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** The parsed object, or undefined for anything else: what comes from outside is not always one. */
export function parseRecord(text: unknown): Record<string, any> | undefined {
  const value = typeof text === 'string' ? parseJson(text) : undefined;
  return typeof value === 'object' && value !== null && !Array.isArray(value) ? value : undefined;
}
