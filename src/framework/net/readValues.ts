import { DecodeError } from './DecodeError';

/** `at` is the index after the last number that `readVarint` or `readInt64` has read. */
export const cursor = { at: 0 };

/** Reads the lower 32 bits of a varint as a signed number. */
export function readVarint(bytes: Uint8Array, at: number): number {
  let value = 0;
  for (let shift = 0; shift < 70; shift += 7) {
    const byte = bytes[at++]!;
    if (shift < 32) value |= (byte & 127) << shift;
    if (!(byte > 127)) {
      cursor.at = at;
      return value;
    }
  }
  return fail('a number without end');
}

export function readInt64(bytes: Uint8Array, at: number): number {
  let low = 0;
  let high = 0;
  for (let shift = 0; shift < 70; shift += 7) {
    const byte = bytes[at++]!;
    const bits = byte & 127;
    if (shift < 32) low |= bits << shift;
    if (shift > 32) high |= bits << (shift - 32);
    else if (shift === 28) high = bits >> 4;
    if (!(byte > 127)) {
      cursor.at = at;
      return high * 2 ** 32 + (low >>> 0);
    }
  }
  return fail('a number without end');
}

const fixed = new DataView(new ArrayBuffer(8));

/** Reads a float with four significant digits, so that 3.14 doesn't become 3.140000104904175. */
export function readFloat(bytes: Uint8Array, at: number): number {
  for (let i = 0; i < 4; i++) fixed.setUint8(i, bytes[at + i]!);
  return Number(fixed.getFloat32(0, true).toPrecision(4));
}

export function readDouble(bytes: Uint8Array, at: number): number {
  for (let i = 0; i < 8; i++) fixed.setUint8(i, bytes[at + i]!);
  return fixed.getFloat64(0, true);
}

const utf8 = new TextDecoder('utf-8', { ignoreBOM: true });

/** Functions that create ASCII texts, by length. For short texts, `TextDecoder` takes twice as long. */
const shortTexts = Array.from({ length: 20 }, (_, length) => {
  const letters = Array.from({ length }, (_, i) => `bytes[at + ${i}]`);
  return new Function('bytes', 'at', `return String.fromCharCode(${letters})`);
});

export function readText(bytes: Uint8Array, start: number, end: number): string {
  if (end - start < shortTexts.length) {
    let bits = 0;
    for (let at = start; at < end; at++) bits |= bytes[at]!;
    if (bits < 128) return shortTexts[end - start]!(bytes, start);
  }
  return utf8.decode(bytes.subarray(start, end));
}

/** Skips the value of an unknown field, and returns the index after it. */
export function skip(bytes: Uint8Array, at: number, wireType: number): number {
  switch (wireType) {
    case 0:
      readVarint(bytes, at);
      return cursor.at;
    case 1:
      return at + 8;
    case 2: {
      const length = readVarint(bytes, at) >>> 0;
      return cursor.at + length;
    }
    case 5:
      return at + 4;
    default:
      return fail(`a value of the unknown kind ${wireType}`);
  }
}

export function fail(reason: string): never {
  throw new DecodeError(reason);
}
