const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';
const alphabet = `0123456789${letters}${letters.toLowerCase()}`;

/**
 * Returns random characters. With a `radix`, only the first ones of the alphabet are used: 16 gives hexadecimal digits.
 * Without a length, the result has the format of an RFC 4122 id, version 4.
 */
export function uuid(length?: number, radix = alphabet.length): string {
  if (length) {
    return Array.from({ length }, () => alphabet[Math.floor(Math.random() * radix)]).join('');
  }
  const variant = '89AB'[Math.floor(Math.random() * 4)];
  const parts = [uuid(8, 16), uuid(4, 16), `4${uuid(3, 16)}`, `${variant}${uuid(3, 16)}`];
  return [...parts, uuid(12, 16)].join('-');
}
