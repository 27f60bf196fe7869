import type { Plugin } from 'vite';

/** Escapes Chinese characters in scripts. Browsers read pure ASCII scripts faster and with half the memory. */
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
