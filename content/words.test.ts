/*
 * Checks the real word list against the client's filter, with samples in other letter cases and
 * inside longer texts.
 */
import { expect, it } from 'vitest';
import { WordFilter } from '#framework/text/WordFilter';
import { bannedWords } from './words';

it.each(['gm小美', '加qq', 'SHIT', 'Fuck', '客服小美'])(
  'the list of words that are banned from names and chats contains %s',
  (text) => {
    WordFilter.init(bannedWords.join(';'));
    expect(WordFilter.checkWord(text)).toBe(true);
  },
);
