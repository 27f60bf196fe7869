/**
 * Prepends the length of an envelope (a message with its command) as a varint. Clients send envelopes with their
 * length, the server without it.
 */
export function frame(envelope: Uint8Array): Uint8Array {
  const head: number[] = [];
  let length = envelope.length;
  for (; length > 127; length >>>= 7) head.push((length & 127) | 128);
  head.push(length);
  const framed = new Uint8Array(head.length + envelope.length);
  framed.set(head);
  framed.set(envelope, head.length);
  return framed;
}

/** Returns the envelope, or undefined if the length is wrong. */
export function unframe(framed: Uint8Array): Uint8Array | undefined {
  let length = 0;
  for (let i = 0; i < 5 && i < framed.length; i++) {
    length += (framed[i]! & 127) * 2 ** (7 * i);
    if (framed[i]! < 128)
      return length === framed.length - i - 1 ? framed.subarray(i + 1) : undefined;
  }
  return undefined;
}
