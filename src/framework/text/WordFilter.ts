/** The longest pattern that is kept in one piece. */
const MAX_PATTERN = 32768;
/** Counts as banned whatever the list says. */
const SEPARATOR = '|';

/**
 * Finds and masks banned words. A short list is searched word for word; in a long one each word also counts
 * when other characters stand between its own.
 */
export class WordFilter {
  private static pattern: RegExp | undefined;
  private static words: string[] = [];

  static init(list: string, separator = ';'): void {
    const entries = list.split(separator);
    const words = entries.filter((word) => word !== '');
    const estimate = list.length + entries.length * 7;
    const pattern = [...words, SEPARATOR].map(literally).join('|');
    const isShort = estimate < MAX_PATTERN && pattern.length < MAX_PATTERN;
    WordFilter.pattern = isShort ? new RegExp(pattern, 'g') : undefined;
    WordFilter.words = isShort ? [] : [...words.map(fold), SEPARATOR];
  }

  /** Whether the text holds a banned word. */
  static checkWord(text: string): boolean {
    if (WordFilter.pattern) return text.search(WordFilter.pattern) >= 0;
    const folded = fold(text);
    return WordFilter.wordsStartingIn(folded).some((word) => runsThrough(word, folded));
  }

  /** The text with stars in place of banned words. */
  static wordCensor(text: string): string {
    if (WordFilter.pattern) {
      return text.replace(WordFilter.pattern, (word) => '*'.repeat(word.length));
    }
    let folded = fold(text);
    for (const word of WordFilter.wordsStartingIn(folded)) {
      if (runsThrough(word, folded)) folded = mask(folded, word);
    }
    return replaceUnits(text, (unit, index) => (folded[index] === '*' ? '*' : unit));
  }

  /** Spares nearly all words the look through the whole text. */
  private static wordsStartingIn(text: string): string[] {
    const units = new Set(text.split(''));
    return WordFilter.words.filter((word) => units.has(word.charAt(0)));
  }
}

const literally = (word: string): string => word.replace(/[\\^$.*+?()[\]{}|/-]/g, '\\$&');

/** Lower case of the same length: İ is the only letter that would grow. */
const fold = (text: string): string => text.replaceAll('İ', 'i').toLowerCase();

/** Whether the word's characters occur in the text in their order, with anything between them. */
function runsThrough(word: string, text: string): boolean {
  let found = 0;
  for (let i = 0; i < text.length && found < word.length; i++) {
    if (text.charCodeAt(i) === word.charCodeAt(found)) found++;
  }
  return found === word.length;
}

const mask = (text: string, word: string): string =>
  replaceUnits(text, (unit) => (word.includes(unit) ? '*' : unit));

function replaceUnits(text: string, replace: (unit: string, index: number) => string): string {
  return text.split('').map(replace).join('');
}
