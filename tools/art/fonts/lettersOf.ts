/** Size of an entry in the font's table directory, in bytes. */
const ENTRY = 16;
const HEAD = 12;
/** Number of the "segments" format of a font's character map, which covers all common letters. */
const BY_SEGMENTS = 4;

/** Returns the letters in a TrueType font. */
export function lettersOf(font: Buffer): Set<string> {
  const letters = new Set<string>();
  const map = segmentsOf(font);
  const size = map.readUInt16BE(6);
  for (let at = 0; at < size; at += 2) {
    const last = map.readUInt16BE(14 + at);
    const first = map.readUInt16BE(16 + size + at);
    for (let code = first; code <= last; code++) letters.add(String.fromCharCode(code));
  }
  return letters;
}

function segmentsOf(font: Buffer): Buffer {
  const map = font.subarray(placeOf(font, 'cmap'));
  for (let entry = 4; entry < 4 + map.readUInt16BE(2) * 8; entry += 8) {
    const segments = map.subarray(map.readUInt32BE(entry + 4));
    if (segments.readUInt16BE(0) === BY_SEGMENTS) return segments;
  }
  throw new Error('The font does not tell its letters.');
}

function placeOf(font: Buffer, table: string): number {
  const end = HEAD + font.readUInt16BE(4) * ENTRY;
  for (let entry = HEAD; entry < end; entry += ENTRY) {
    if (font.toString('latin1', entry, entry + 4) === table) return font.readUInt32BE(entry + 8);
  }
  throw new Error(`The font has no table "${table}".`);
}
