import { escapeMarkup } from '#engine/text/markup';
import { UBB } from '#framework/text/UBB';

const LAST_EMOTICON = 69;
const codes = /#(\d\d)/;

export const emoticon = (id: number): string => UBB.img(`ui://mainui/0${100 + id}`);

/** Returns a chat text as markup, with pictures for its emoticons. `unknown` converts codes without a picture. */
export function writeWords(text: string, unknown = (code: string): string => code): string {
  const write = (piece: string, place: number): string => {
    // Every second piece is the number of an emoticon. Text is escaped after the split, because an escaped bracket
    // would look like the code of an emoticon.
    if (place % 2 === 0) return escapeMarkup(piece);
    return Number(piece) <= LAST_EMOTICON ? emoticon(Number(piece)) : unknown(`#${piece}`);
  };
  return text.split(codes).map(write).join('');
}
