import type { Canvas } from '@napi-rs/canvas';
import { chapters } from '#content/pve/chapters';
import { GOLDEN, SILVER, writeWords } from '../../common/brush';
import { type Context, paintCanvas } from '../../common/canvas';
import { gradient } from '../../common/shapes';
import { bamboo } from '../../maps/props/trees';
import { type Landscape, moods } from '../places/landscape';

/** Height of a line of text in pixels. The game uses the same height to reveal the text line by line. */
const LINE = 36;
const WIDTH = 520;
const CARD = { width: 640, height: 220 };
const numbers = [...'一二三四五六七八九十', '十一', '十二'];

/**
 * Pictures that the game shows between two chapters: number, title and text of the next one.
 * `p/chaptertransition/NAME.png`
 */
export const chapterPictures: Readonly<Record<string, () => Canvas>> = {
  bg: paintCard,
  ...Object.fromEntries(
    chapters.flatMap(({ title, text }, index) => [
      [`text${index + 1}`, () => paintText(text)],
      [`title${index + 1}`, () => paintWord(title, 76)],
      [`chapter${index + 1}`, () => paintWord(`第${numbers[index]}卷`, 40)],
    ]),
  ),
};

const sand = ['#8a5a3a', '#e0a860', '#ffe9b0'] as const;
const storm = ['#1a1c4a', '#54509a', '#c8b8f0'] as const;

/** Landscape behind the text and the title of each chapter. Small, because the game darkens it. */
export const chapterViews: readonly Landscape[] = (
  [
    [moods.dawn, 'pillars'],
    [moods.day, 'hills', paintGrove],
    [moods.dusk, 'pillars'],
    [moods.dawn, 'isles'],
    [moods.night, 'firs'],
    [moods.fire, 'snow'],
    [moods.snow, 'snow'],
    [sand, 'pillars'],
    [storm, 'firs'],
    [moods.dusk, 'hills'],
    [storm, 'isles'],
    [moods.fire, 'pillars'],
  ] as const
).map(([sky, range, middle], index) => ({
  width: 400,
  height: 710,
  sky,
  range,
  sun: [0.5, 0.44],
  seed: 60 + index,
  middle,
}));

/** Paints bamboo in front of the mountains. */
function paintGrove(context: Context): void {
  for (const [seed, x, y, size] of [
    [2, 30, 250, 1],
    [4, 140, 270, 1],
    [7, 240, 262, 1],
    [9, -60, 300, 1.4],
    [5, 230, 310, 1.4],
  ] as const) {
    const grove = bamboo(seed);
    context.drawImage(grove, x, y, grove.width * size, grove.height * size);
  }
}

function paintText(lines: readonly string[]): Canvas {
  return paintCanvas(WIDTH, LINE * lines.length, (context) => {
    lines.forEach((line, row) => {
      const place = { x: WIDTH / 2, y: LINE * (row + 0.5) };
      writeWords(context, line, place, { size: 28, ...SILVER });
    });
  });
}

function paintWord(word: string, size: number): Canvas {
  const [width, height] = [size * (word.length + 0.5), size * 1.3];
  return paintCanvas(width, height, (context) =>
    writeWords(context, word, { x: width / 2, y: height / 2 }, { size, ...GOLDEN }),
  );
}

/** Paints the background of a chapter's title: a dark band that fades towards both sides, between two golden lines. */
function paintCard(): Canvas {
  const { width, height } = CARD;
  return paintCanvas(width, height, (context) => {
    const across = (...colours: string[]) => gradient(context, [0, 0], [width, 0], ...colours);
    context.fillStyle = across('rgba(16,18,44,0)', 'rgba(16,18,44,.85)', 'rgba(16,18,44,0)');
    context.fillRect(0, 0, width, height);
    context.fillStyle = across('rgba(255,215,106,0)', '#ffd76a', 'rgba(255,215,106,0)');
    for (const y of [8, height - 10]) context.fillRect(0, y, width, 2);
  });
}
