/*
 * Wraps texts in coloured font tags, strips tags, and converts special characters to entities and
 * back.
 */
import { getColorString } from './colours';

const ENTITIES: Record<string, string> = {
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&apos;',
  '&': '&amp;',
};
const CHARACTERS: Record<string, string> = {
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&apos;': "'",
  '&amp;': '&',
  '&nbsp;': ' ',
  '&#x000A;': '\n',
};

/**
 * The text is inserted unchanged, so tags in it stay tags.
 */
export function createColorHtml(text: string | number, colour: number | string): string {
  return `<font color='${colourText(colour)}'>${text}</font>`;
}

/**
 * Texts may omit the "#": "ff0000" becomes "#ff0000".
 */
function colourText(colour: number | string): string {
  if (typeof colour === 'number') return getColorString(colour);
  return colour.startsWith('#') ? colour : `#${colour}`;
}

/** Removes all tags from a text, but not the text between them. */
export function clearHtml(text: string): string {
  // A "<" without a later ">" remains, as in "1 < 2".
  return text.replace(/<[^<>]+>/g, '');
}

export function escapeHTML(text: string): string {
  return text.replace(/[<>"'&]/g, (character) => ENTITIES[character]!);
}

export function unescapeHTML(text: string): string {
  // A single pass decodes each entity once, so "&amp;lt;" becomes "&lt;" and not "<".
  return text.replace(/&(?:lt|gt|quot|apos|amp|nbsp|#x000A);/g, (entity) => CHARACTERS[entity]!);
}
