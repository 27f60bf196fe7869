import { escapeMarkup } from '#engine/text/markup';
import { UBB } from '#framework/text/UBB';

const LAST_EMOTICON = 69;
const codes = /#(\d\d)/;

export const emoticon = (id: number): string => UBB.img(`ui://mainui/0${100 + id}`);

/** What somebody has typed as it stands, with pictures for its emoticons. `unknown` says what other codes become. */
export function writeWords(text: string, unknown = (code: string): string => code): string {
  const write = (piece: string, place: number): string => {
    // Every other piece is the number of an emoticon. Escaped before, a bracket would look like one.
    if (place % 2 === 0) return escapeMarkup(piece);
    return Number(piece) <= LAST_EMOTICON ? emoticon(Number(piece)) : unknown(`#${piece}`);
  };
  return text.split(codes).map(write).join('');
}
