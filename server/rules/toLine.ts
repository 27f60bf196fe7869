const LINE_BREAKS = /[\n\v\f\r\u2028\u2029]+/g;
/** Spaces, control characters and others that are not drawn. U+2800 is the empty braille pattern. */
const INVISIBLE = /^[\s\p{Cc}\p{Default_Ignorable_Code_Point}\u2800]*$/u;

/** Returns a player's text as one line. The line is empty if the text has only invisible characters. */
export function toLine(text: string): string {
  const line = text.replace(LINE_BREAKS, ' ').trim();
  return INVISIBLE.test(line) ? '' : line;
}
