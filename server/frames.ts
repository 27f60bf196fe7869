/** The envelope behind its length, or nothing when the two don't fit together. */
export function unframe(frame: Uint8Array): Uint8Array | undefined {
  let length = 0;
  for (let i = 0; i < 5 && i < frame.length; i++) {
    length += (frame[i]! & 127) * 2 ** (7 * i);
    if (frame[i]! < 128) return length === frame.length - i - 1 ? frame.subarray(i + 1) : undefined;
  }
  return undefined;
}
