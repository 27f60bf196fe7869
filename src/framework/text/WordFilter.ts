/** Maximum length of the regular expression that contains all banned words. Longer lists are searched without one. */
const MAX_PATTERN = 32768;
/** Character that always counts as a banned word, even if the list doesn't contain it. */
const SEPARATOR = '|';

/**
 * Finds and replaces banned words. A short list is compared exactly. With a long one, a word is also found if other
 * characters separate its letters.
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

  /** Returns whether the text contains a banned word. */
  static checkWord(text: string): boolean {
    if (WordFilter.pattern) return text.search(WordFilter.pattern) >= 0;
    const folded = fold(text);
    return WordFilter.wordsStartingIn(folded).some((word) => runsThrough(word, folded));
  }

  /** Replaces banned words with asterisks. */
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

  /** Returns the words whose first letter occurs in the text, so that only few of them have to be searched for. */
  private static wordsStartingIn(text: string): string[] {
    const units = new Set(text.split(''));
    return WordFilter.words.filter((word) => units.has(word.charAt(0)));
  }
}

const literally = (word: string): string => word.replace(/[\\^$.*+?()[\]{}|/-]/g, '\\$&');

/** Converts to lower case without changing the length. İ is the only letter that would become longer. */
const fold = (text: string): string => text.replaceAll('İ', 'i').toLowerCase();

/** Returns whether the characters of the word occur in the text in the same order, with anything between them. */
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
