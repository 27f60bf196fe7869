/** Style of a piece of text, where it differs from the style of the whole text field. */
export interface RunStyle {
  color?: number;
  size?: number;
  font?: string;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  /** Value that is reported when the player taps this piece of text. It makes the text a link. */
  target?: string;
  /** Address of a picture that replaces the text. */
  image?: string;
}

export interface TextRun {
  text: string;
  style: RunStyle;
}

/** Matches a picture, a tag in square or angle brackets, or an escaped character such as "&lt;". */
const token =
  /\[img\](.*?)\[\/?img\]|\[(\/?)([a-z]+)(?:=([^\]]*))?\]|<(\/?)([a-z]+)([^<>]*)>|&(#?\w+);/gi;
const attribute = /([a-z]+)\s*=\s*(?:'([^']*)'|"([^"]*)"|([^\s'"]+))/gi;

/**
 * Returns a record without inherited properties. Otherwise, a text with the tag "[constructor]" would find one of them.
 */
const byName = <T>(entries: Record<string, T>): Record<string, T | undefined> =>
  Object.assign(Object.create(null), entries);

const entities = byName({
  lt: '<',
  gt: '>',
  amp: '&',
  quot: '"',
  apos: "'",
  nbsp: ' ',
});
const escapes: Record<string, string> = { '[': '&#91;', '<': '&lt;', '&': '&amp;' };

const bracketTags = byName<(value: string | undefined) => RunStyle>({
  b: () => ({ bold: true }),
  i: () => ({ italic: true }),
  u: () => ({ underline: true }),
  color: (value) => ({ color: parseColor(value) }),
  size: (value) => ({ size: Number.parseInt(value ?? '', 10) || undefined }),
  font: (value) => ({ font: value }),
  url: (value) => ({ target: value }),
});
const valueless = new Set(['b', 'i', 'u']);

const angleTags = byName<(values: Record<string, string>) => RunStyle>({
  b: () => ({ bold: true }),
  i: () => ({ italic: true }),
  u: () => ({ underline: true }),
  font: ({ color, size, face }) => ({
    color: parseColor(color),
    size: Number.parseInt(size ?? '', 10) || undefined,
    font: face,
  }),
  a: ({ href }) => ({ target: href?.replace(/^event:/, '') }),
});

/**
 * Parses a text with `[b] [i] [u] [color=] [size=] [font=] [url=] [img]` and `<font color=…> <a href=event:…>`, which
 * can be nested. The slash of a closing tag may be missing. Unknown tags are shown as text.
 */
export function parseMarkup(text: string): TextRun[] {
  const builder = new RunBuilder();
  let end = 0;
  for (const match of text.matchAll(token)) {
    builder.add(text.slice(end, match.index));
    end = match.index + match[0].length;
    if (!builder.tag(match)) builder.add(match[0]);
  }
  builder.add(text.slice(end));
  return builder.runs;
}

/** Escapes a text so that markup in it is shown literally. To be used for everything that players have typed. */
export function escapeMarkup(text: string): string {
  return text.replace(/[[<&]/g, (character) => escapes[character]!);
}

/** Parses a colour. "#96ff" is 0x0096ff, because leading zeros may be missing. */
function parseColor(text: string | undefined): number | undefined {
  const digits = /^\s*(?:#|0x)?([0-9a-f]{1,6})\s*$/i.exec(text ?? '')?.[1];
  return digits === undefined ? undefined : Number.parseInt(digits, 16);
}

class RunBuilder {
  readonly runs: TextRun[] = [];
  private readonly open: { name: string; style: RunStyle }[] = [];
  private style: RunStyle = {};

  add(text: string): void {
    if (text === '') return;
    const last = this.runs.at(-1);
    if (last?.style === this.style) last.text += text;
    else this.runs.push({ text, style: this.style });
  }

  /** Handles a tag. Returns false if it is unknown. */
  tag(match: RegExpExecArray): boolean {
    const [, image, slash, bracket, value, angleSlash, angle, attributes, entity] = match;
    if (image !== undefined) this.runs.push({ text: '', style: { ...this.style, image } });
    else if (entity) return this.entity(entity);
    else if (bracket) return this.bracket(bracket.toLowerCase(), slash === '/', value);
    else return this.angle(angle!.toLowerCase(), angleSlash === '/', attributes!);
    return true;
  }

  private entity(name: string): boolean {
    const [, digits, hexDigits] = /^#(?:(\d+)|x([0-9a-f]+))$/i.exec(name) ?? [];
    const code = digits ? Number(digits) : Number.parseInt(hexDigits ?? '', 16);
    const character = code >= 0 ? String.fromCodePoint(Math.min(code, 0x10ffff)) : entities[name];
    if (character === undefined) return false;
    this.add(character);
    return true;
  }

  private bracket(name: string, closes: boolean, value: string | undefined): boolean {
    const style = bracketTags[name];
    if (!style) return false;
    const endsOpenOne = value === undefined && this.open.some((tag) => tag.name === name);
    if (closes || endsOpenOne) this.close(name);
    else if (value !== undefined || valueless.has(name)) this.begin(name, style(value));
    return true;
  }

  private angle(name: string, closes: boolean, attributes: string): boolean {
    if (name === 'br') this.add('\n');
    else if (!angleTags[name]) return false;
    else if (closes) this.close(`<${name}`);
    else this.begin(`<${name}`, angleTags[name](attributesOf(attributes)));
    return true;
  }

  private begin(name: string, style: RunStyle): void {
    this.open.push({ name, style });
    this.restyle();
  }

  private close(name: string): void {
    const index = this.open.findLastIndex((tag) => tag.name === name);
    if (index < 0) return;
    this.open.splice(index, 1);
    this.restyle();
  }

  private restyle(): void {
    this.style = {};
    for (const { style } of this.open) {
      for (const [key, value] of Object.entries(style)) {
        if (value !== undefined) Object.assign(this.style, { [key]: value });
      }
    }
  }
}

function attributesOf(text: string): Record<string, string> {
  const values: Record<string, string> = {};
  for (const [, name, single, double, bare] of text.matchAll(attribute)) {
    values[name!.toLowerCase()] = single ?? double ?? bare ?? '';
  }
  return values;
}
