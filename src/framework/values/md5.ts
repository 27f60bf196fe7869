/** Numbers of bits by which words are rotated, for each of the four rounds. */
const TURNS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
];
/** Constants of the algorithm, from the sines of 1, 2, 3 and so on. */
const CONSTANTS = Array.from({ length: 64 }, (_, step) =>
  Math.trunc(2 ** 32 * Math.abs(Math.sin(step + 1))),
);

/**
 * Returns the MD5 digest of a text as 32 hexadecimal digits. Some servers require it as a signature, but it is not
 * secure.
 */
export function md5(text: string): string {
  const state = new Uint32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]);
  const words = padded(new TextEncoder().encode(text));
  for (let block = 0; block < words.length; block += 16) mix(state, words, block);
  return Array.from(new Uint8Array(state.buffer), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('');
}

/** Returns the text in whole blocks of 64 bytes, with padding and its length in bits. */
function padded(bytes: Uint8Array): Uint32Array {
  const words = new Uint32Array((((bytes.length + 8) >> 6) + 1) * 16);
  const room = new Uint8Array(words.buffer);
  room.set(bytes);
  room[bytes.length] = 0x80;
  words[words.length - 2] = bytes.length << 3;
  words[words.length - 1] = bytes.length >>> 29;
  return words;
}

function mix(state: Uint32Array, words: Uint32Array, block: number): void {
  let [a, b, c, d] = state as unknown as [number, number, number, number];
  for (let step = 0; step < 64; step++) {
    const round = step >> 4;
    const [chosen, word] = choose(round, step, b, c, d);
    const sum = (a + chosen + CONSTANTS[step]! + words[block + word]!) >>> 0;
    const turn = TURNS[round]![step % 4]!;
    [a, b, c, d] = [d, (b + ((sum << turn) | (sum >>> (32 - turn)))) >>> 0, b, c];
  }
  state[0]! += a;
  state[1]! += b;
  state[2]! += c;
  state[3]! += d;
}

/** Returns the bits that a step of the algorithm adds, and the index of the word that it reads from the block. */
function choose(round: number, step: number, b: number, c: number, d: number): [number, number] {
  if (round === 0) return [(b & c) | (~b & d), step];
  if (round === 1) return [(d & b) | (~d & c), (5 * step + 1) % 16];
  if (round === 2) return [b ^ c ^ d, (3 * step + 5) % 16];
  return [c ^ (b | ~d), (7 * step) % 16];
}
