/*
 * Covers both ways in which WordFilter searches: the tolerant one for long lists and the exact one
 * for short lists. Each test sets its own list with `init`, which replaces the static state of the
 * one before.
 */
import { describe, expect, it } from 'vitest';
import { WordFilter } from './WordFilter';

describe('a long list', () => {
  // 5000 entries count 7 each in the estimate, which is 35000 and thus above the limit of 32768
  // for a regular expression.
  const others = Array.from(
    { length: 5000 },
    (_, i) => `\u{4e00}${String.fromCharCode(0x5000 + i)}`,
  );

  // In "xBAb" every "a" and "b" is masked, not only the pair that matched.
  it.each([
    ['xaxbx', 'x*x*x'],
    ['xBAb', 'x***'],
    ['a|c', 'a*c'],
    ['İaIb', 'İ*I*'],
    ['ba', undefined],
    ['', undefined],
  ])('censors the text "%s" as "%s" with a long list of banned words', (text, censored) => {
    WordFilter.init(`ab;;${others.join(';')}`);
    expect(WordFilter.checkWord(text)).toBe(censored !== undefined);
    expect(WordFilter.wordCensor(text)).toBe(censored ?? text);
  });

  it('does not censor a banned word that overlaps with another one already replaced by asterisks', () => {
    WordFilter.init(['ab', 'bc', ...others].join(';'));
    expect(WordFilter.wordCensor('abc')).toBe('**c');
  });
});

describe('a short list', () => {
  // Characters such as "(^" and "{2}" are matched literally, not as parts of a pattern.
  it.each([
    ['a bad, bad word', 'a ***, *** word'],
    ['b-a-d Bad', undefined],
    ['a|c', 'a*c'],
    ['(^x^)[1]{2}', '*****[1]***'],
  ])('censors the text "%s" as "%s" with a short list of banned words', (text, censored) => {
    WordFilter.init('bad,,(^x^),{2}', ',');
    expect(WordFilter.checkWord(text)).toBe(censored !== undefined);
    expect(WordFilter.wordCensor(text)).toBe(censored ?? text);
  });
});
