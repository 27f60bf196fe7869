import { createCanvas } from '../display/canvas';
import type { RunStyle, TextRun } from './markup';

export interface TextStyle {
  color: number;
  size: number;
  /** Names of font families in CSS notation. The device uses the first one that it has. */
  font: string;
  bold: boolean;
  italic: boolean;
  underline: boolean;
  /** Width of the outline around the letters. */
  stroke: number;
  strokeColor: number;
  /** Additional space between characters. `leading` is the space between lines. */
  spacing: number;
  leading: number;
}

/**
 * A piece of text in one style, within one line. If a picture replaces the text, it is a square as high as the letters.
 */
export interface TextPiece extends RunStyle {
  text: string;
  x: number;
  width: number;
  color: number;
  size: number;
}

export interface TextLine {
  width: number;
  height: number;
  leading: number;
  runs: TextPiece[];
}

/** Height of a line, relative to the size of its letters. */
export const LINE_HEIGHT = 1.2;
/** Punctuation that must not start a line. */
const closingMarks = '，。！？；：、）】》」』”’…';
/** Matches an ASCII word with the spaces after it, or any other character with closing punctuation. */
const words = new RegExp(`[!-~]+ *|[^!-~][${closingMarks}]*`, 'gu');

let pen: CanvasRenderingContext2D | undefined;

export function fontOf(style: TextStyle, run: RunStyle = {}): string {
  const slant = (run.italic ?? style.italic) ? 'italic ' : '';
  const weight = (run.bold ?? style.bold) ? 'bold ' : '';
  return `${slant}${weight}${run.size ?? style.size}px ${run.font ?? style.font}`;
}

/** Returns the width of a text on one line. */
function measureText(text: string, style: TextStyle, run?: RunStyle): number {
  pen ??= createCanvas(1, 1).getContext('2d')!;
  pen.font = fontOf(style, run);
  const { width } = pen.measureText(text);
  // Browsers keep each measured text in memory until something is drawn. As numbers change all the time, these texts
  // would pile up.
  pen.clearRect(0, 0, 1, 1);
  return style.spacing === 0 ? width : width + style.spacing * [...text].length;
}

/**
 * Breaks a text into lines: at its line breaks, and where a line would become too wide. Each run is a piece of text in
 * one style.
 */
export function layoutText(
  runs: readonly TextRun[],
  style: TextStyle,
  maxWidth = Number.POSITIVE_INFINITY,
): TextLine[] {
  const setter = new LineSetter(style, maxWidth);
  for (const run of runs) setter.add(run);
  return setter.lines;
}

class LineSetter {
  readonly lines: TextLine[] = [];
  private line!: TextLine;
  private run!: TextRun;
  private lastRun: TextRun | undefined;

  constructor(
    private readonly style: TextStyle,
    private readonly maxWidth: number,
  ) {
    this.beginLine();
  }

  add(run: TextRun): void {
    this.run = run;
    if (run.style.image) this.place('', run.style.size ?? this.style.size);
    run.text.split(/\r\n|\r|\n/).forEach((text, index) => {
      if (index > 0) this.beginLine();
      if (text !== '') this.addLine(text);
    });
  }

  private addLine(text: string): void {
    const width = this.measure(text);
    if (this.line.width + width <= this.maxWidth) this.place(text, width);
    else for (const word of text.match(words) ?? []) this.addWord(word);
  }

  private addWord(word: string): void {
    const { line, maxWidth } = this;
    const width = this.measure(word);
    const fits = (room: number) => width <= room || this.measure(word.trimEnd()) <= room;
    const mayBegin = line.width > 0 && !closingMarks.includes(word[0]!);
    if (mayBegin && !fits(maxWidth - line.width)) this.beginLine();
    if (fits(maxWidth) || [...word].length === 1) this.place(word, width);
    else for (const character of word) this.addWord(character);
  }

  private place(text: string, width: number): void {
    const { line, run, style } = this;
    const last = line.runs.at(-1);
    if (last && last.text !== '' && this.lastRun === run) {
      last.text += text;
      last.width += width;
    } else {
      const { color, size } = { ...style, ...run.style };
      line.runs.push({ ...run.style, text, x: line.width, width, color, size });
      line.height = Math.max(line.height, size * LINE_HEIGHT);
    }
    this.lastRun = run;
    line.width += width;
  }

  private beginLine(): void {
    const { size, leading } = this.style;
    this.lastRun = undefined;
    this.line = { width: 0, height: size * LINE_HEIGHT, leading, runs: [] };
    this.lines.push(this.line);
  }

  private measure(text: string): number {
    return measureText(text, this.style, this.run.style);
  }
}
