/**
 * Creates the bracket markup of text fields. Calls can be nested. Texts written by players have to be escaped first.
 */
export const UBB = {
  img: (source: string) => `[img]${source}[/img]`,
  link: (text: string) => `[url=link_href]${text}[/url]`,
  bold: (text: string) => `[b]${text}[/b]`,
  italic: (text: string) => `[i]${text}[/i]`,
  downline: (text: string) => `[u]${text}[/u]`,
  color: (text: string, colour: number | string) =>
    `[color=${typeof colour === 'number' ? `#${colour.toString(16)}` : colour}]${text}[/color]`,
  /** An emoticon or badge in the chat: a link with its number around the glyph that represents it. */
  vqimg: (id: number) => `[url=${id}]蓂[/url]`,
  font: (text: string, face: string) => `[font=${face}]${text}[/font]`,
  size: (text: string, size: number) => `[size=${size}]${text}[/size]`,
};
