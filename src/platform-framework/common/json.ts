/** Returns the parsed value, or undefined for invalid JSON. */
export function parseJson(text: string): any {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Returns the parsed object, or undefined for anything else, because texts from outside may contain any value. */
export function parseRecord(text: unknown): Record<string, any> | undefined {
  const value = typeof text === 'string' ? parseJson(text) : undefined;
  return typeof value === 'object' && value !== null && !Array.isArray(value) ? value : undefined;
}
