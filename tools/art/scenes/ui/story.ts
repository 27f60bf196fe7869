import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, writeWords } from '../../common/brush';
import { type Context, paintCanvas } from '../../common/canvas';
import { BRUSH } from '../../common/fonts';
import { gradient } from '../../common/shapes';
import { paintMember, zoomInto } from '../../figures/cast';
import { type Mood, moods, paintLandscape } from '../places/landscape';

const [WIDTH, HEIGHT] = [640, 1136];
/** The game reveals a text line by line and takes each for so high. */
const LINE = 36;

export interface StoryPicture {
  mood: Mood;
  actors: readonly string[];
  text: readonly string[];
}

/** What a new player sees before the old battle: `p/story/storybg1.jpg` and so on. */
export const storyPictures: readonly StoryPicture[] = [
  {
    mood: 'day',
    actors: ['NA10', 'pet_01'],
    text: ['百年之前，剑仙与灵狐同守青云，', '山下炊烟，岁岁平安。'],
  },
  {
    mood: 'fire',
    actors: ['boss_06'],
    text: ['直到赤炎魔君破渊而出，', '一夜之间，山河尽成火海。'],
  },
  {
    mood: 'dusk',
    actors: ['NA10', 'boss_06'],
    text: ['为护身后之人，剑仙拔剑而起，', '决一死战'],
  },
];

/** The same for a woman, where the hero is to be seen. */
export const heroineOf = ({ actors, ...rest }: StoryPicture): StoryPicture => ({
  ...rest,
  actors: actors.map((name) => (name === 'NA10' ? 'NA11' : name)),
});

export async function paintStory({ mood, actors }: StoryPicture): Promise<Canvas> {
  const picture = paintLandscape({
    width: WIDTH,
    height: HEIGHT,
    sky: moods[mood],
    sun: [0.7, 0.2],
    seed: 20 + actors.length,
  });
  const context = picture.getContext('2d');
  // Long phones cut both sides off, so two stand together in the middle.
  const left = actors.length > 1 ? 0.08 : 0;
  for (const [index, name] of actors.entries()) {
    const space = { width: WIDTH * (index === 0 ? 0.6 : 0.3), height: HEIGHT * 0.5 };
    const foot = { x: WIDTH * ((index === 0 ? 0.5 : 0.82) - left), y: HEIGHT * 0.72 };
    await paintMember(context, name, foot, await zoomInto(space, name));
  }
  return picture;
}

export const storyTexts: Readonly<Record<string, () => Canvas>> = {
  ...Object.fromEntries(
    storyPictures.map(({ text }, index) => [`storytxt${index + 1}`, () => paintText(text, 'left')]),
  ),
  storyendtxt1: () => paintText(['剑光散尽，天地无声。', '再睁眼时，已是百年之后……'], 'center'),
  storytxtbg: () =>
    paintCanvas(WIDTH, 353, (context) => {
      context.fillStyle = gradient(
        context,
        [0, 0],
        [0, 353],
        'rgba(10,12,30,0)',
        'rgba(10,12,30,.8)',
        'rgba(10,12,30,.94)',
        'rgba(10,12,30,.96)',
      );
      context.fillRect(0, 0, WIDTH, 353);
    }),
  blackcurtain: () =>
    paintCanvas(100, 100, (context) => {
      context.fillStyle = '#000';
      context.fillRect(0, 0, 100, 100);
    }),
  jumpStory: paintSkip,
  'jumpStory-2': paintSkip,
};

function paintText(lines: readonly string[], align: 'left' | 'center'): Canvas {
  const width = 600;
  return paintCanvas(width, LINE * lines.length, (context) => {
    context.font = `36px "${BRUSH}"`;
    context.textAlign = align;
    context.textBaseline = 'middle';
    context.lineJoin = 'round';
    lines.forEach((line, row) => {
      writeLine(context, line, align === 'left' ? 4 : width / 2, LINE * (row + 0.5));
    });
  });
}

/** White all over, and bolder than the brush writes: these words are there for a few seconds only. */
function writeLine(context: Context, line: string, x: number, y: number): void {
  for (const [colour, width] of [
    ['#0a0c1e', 6],
    ['#ffffff', 2],
  ] as const) {
    context.strokeStyle = colour;
    context.lineWidth = width;
    context.strokeText(line, x, y);
  }
  context.fillStyle = '#ffffff';
  context.fillText(line, x, y);
}

function paintSkip(): Canvas {
  return paintCanvas(160, 64, (context) => {
    context.fillStyle = 'rgba(16,18,44,.6)';
    context.roundRect(0, 4, 160, 56, 28);
    context.fill();
    writeWords(context, '跳过', { x: 80, y: 32 }, { size: 32, ...GOLDEN });
  });
}
