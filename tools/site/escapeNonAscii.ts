import type { Plugin } from 'vite';

/** Writes Chinese characters as escapes. A browser reads scripts of ASCII alone faster, and in half the memory. */
export const escapeNonAscii = (): Plugin => ({
  name: 'escape-non-ascii',
  generateBundle(_, bundle) {
    for (const file of Object.values(bundle)) {
      if (file.type === 'chunk') file.code = file.code.replace(/[^\0-\x7f]/g, escapeOf);
    }
  },
});

const escapeOf = (character: string): string =>
  `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`;
