import { zeroize } from './texts';

const TOKEN = /"[^"]*"|'[^']*'|d{1,2}|m{1,2}|yy(?:yy)?|([hHMs])\1?/g;

const readers: Record<string, (date: Date) => number> = {
  d: (date) => date.getUTCDate(),
  M: (date) => date.getUTCMonth() + 1,
  h: (date) => date.getUTCHours() % 12 || 12,
  H: (date) => date.getUTCHours(),
  m: (date) => date.getUTCMinutes(),
  s: (date) => date.getUTCSeconds(),
};

/**
 * Formats a date by a pattern such as `yyyy-MM-dd HH:mm:ss`, in universal time unless `local` is set. Letters in quotes
 * are copied.
 */
export function format(date: Date, pattern: string, local = false): string {
  const shown = local ? new Date(date.getTime() - date.getTimezoneOffset() * 60_000) : date;
  return pattern.replace(TOKEN, (token) => formatToken(shown, token));
}

function formatToken(date: Date, token: string): string {
  const letter = token[0]!;
  if (letter === '"' || letter === "'") return token.slice(1, -1);
  if (letter === 'y') return String(date.getUTCFullYear()).slice(-token.length);
  return zeroize(readers[letter]!(date), token.length);
}
