import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, writeWords } from '../../common/brush';
import { type Context, paintCanvas } from '../../common/canvas';
import { mix } from '../../common/colours';
import { BRUSH } from '../../common/fonts';
import { gradient, oval, strokeLine, trace } from '../../common/shapes';
import { inferno } from '../../effects/painters/fire';
import { type Pose, paintMember } from '../../figures/cast';
import { seededRandom } from '../../random';
import { type Mood, moods, paintLandscape } from '../places/landscape';

const [WIDTH, HEIGHT] = [640, 1136];
/** The game reveals a text line by line and takes each for so high. */
const LINE = 36;
/** Where the feet are, above the words. */
const GROUND = 800;

/** Somebody on the ground of a story, at a share of the width; heroes of zoom 1 are 125 pixels high. */
interface Actor {
  name: string;
  x: number;
  zoom: number;
  pose: Pose;
  looksLeft?: true;
  /** How far a leap has carried it off the ground. */
  leap?: number;
}

export interface StoryPicture {
  mood: Mood;
  ground: Ground;
  /** From the back to the front. */
  actors: readonly Actor[];
  text: readonly string[];
  burns?: true;
}

interface Ground {
  light: string;
  shade: string;
}

const attack = (picture: number, pictures: number): Pose => ({
  action: 'attack',
  picture,
  pictures,
  direction: 1,
});
const swordRaised = attack(8, 18);
const swordStrikes = attack(3, 18);
const armRaised = attack(2, 6);
const pounces = attack(2, 6);

/** What a new player sees before the old battle: `p/story/storybg1.jpg` and so on. */
export const storyPictures: readonly StoryPicture[] = [
  {
    mood: 'day',
    ground: { light: '#8fc98a', shade: '#2f5a6e' },
    actors: [
      { name: 'NA10', x: 0.36, zoom: 3, pose: swordRaised },
      { name: 'pet_01', x: 0.68, zoom: 2, pose: pounces, looksLeft: true, leap: 70 },
    ],
    text: ['百年之前，剑仙与灵狐同守青云，', '山下炊烟，岁岁平安。'],
  },
  {
    mood: 'fire',
    ground: { light: '#a8503a', shade: '#2a1228' },
    actors: [{ name: 'boss_06', x: 0.56, zoom: 3.3, pose: armRaised }],
    text: ['直到赤炎魔君破渊而出，', '一夜之间，山河尽成火海。'],
    burns: true,
  },
  {
    mood: 'dusk',
    ground: { light: '#c98a6a', shade: '#3a2448' },
    actors: [
      { name: 'boss_06', x: 0.655, zoom: 2.4, pose: armRaised, looksLeft: true },
      { name: 'NA10', x: 0.19, zoom: 2, pose: swordStrikes, leap: 90 },
    ],
    text: ['为护身后之人，剑仙拔剑而起，', '决一死战'],
  },
];

/** The same for a woman, where the hero is to be seen. */
export const heroineOf = ({ actors, ...rest }: StoryPicture): StoryPicture => ({
  ...rest,
  actors: actors.map((actor) => (actor.name === 'NA10' ? { ...actor, name: 'NA11' } : actor)),
});

export async function paintStory({ mood, ground, actors, burns }: StoryPicture): Promise<Canvas> {
  const picture = paintLandscape({
    width: WIDTH,
    height: HEIGHT,
    sky: moods[mood],
    sun: [0.7, 0.2],
    seed: 20 + actors.length,
  });
  const context = picture.getContext('2d');
  if (burns) paintFires(context, GROUND - 12, [0.06, 0.26, 0.5, 0.74, 0.94], 2.6);
  paintGround(context, ground);
  for (const actor of actors) await paintActor(context, actor);
  if (burns) paintFires(context, GROUND + 44, [0.14, 0.88], 1.5);
  return picture;
}

/** The top of a hill, which the light strikes along its edge, with grass and stones. */
function paintGround(context: Context, { light, shade }: Ground): void {
  const random = seededRandom(5);
  const top = GROUND - 36;
  context.beginPath();
  context.ellipse(WIDTH / 2, top + 700, WIDTH * 1.5, 700, 0, 0, 2 * Math.PI);
  context.fillStyle = gradient(
    context,
    [0, top],
    [0, top + 220],
    light,
    mix(light, shade, 0.6),
    shade,
  );
  context.fill();
  const bright = mix(light, '#ffffff', 0.4);
  strokeLine(context, bright, 4);
  for (let index = 0; index < 46; index++) {
    const [x, depth] = [random() * WIDTH, random() ** 2];
    const fall = 700 - Math.sqrt(1 - ((x - WIDTH / 2) / (WIDTH * 1.5)) ** 2) * 700;
    const y = top + fall + depth * 110;
    const size = 7 + depth * 9;
    if (index % 5 === 0) {
      oval(context, { x, y: y + 8 }, size * 1.3, size * 0.6, mix(light, shade, 0.75));
      oval(context, { x, y: y + 6 }, size * 1.1, size * 0.4, mix(light, shade, 0.25));
      continue;
    }
    for (const lean of [-0.6, 0, 0.6]) {
      trace(
        context,
        [
          { x, y: y + 3 },
          { x: x + lean * size, y: y - size * (1.3 - lean ** 2) },
        ],
        false,
      );
      strokeLine(context, mix(bright, shade, 0.2 + depth * 0.5), 3);
    }
  }
}

async function paintActor(context: Context, actor: Actor): Promise<void> {
  const { name, x, zoom, pose, looksLeft, leap = 0 } = actor;
  const [width, strength] = [(34 - leap / 8) * zoom, 0.45 - leap / 400];
  context.save();
  context.translate(WIDTH * x, GROUND);
  oval(context, { x: 0, y: 0 }, width, width * 0.24, `rgba(20,14,40,${strength})`);
  if (looksLeft) context.scale(-1, 1);
  await paintMember(context, name, { x: 0, y: -leap }, zoom, pose);
  context.restore();
}

function paintFires(context: Context, y: number, places: readonly number[], size: number): void {
  for (const [index, x] of places.entries()) {
    context.save();
    context.translate(WIDTH * x, y);
    context.scale(size, size * (index % 2 ? 0.8 : 1.1));
    inferno(context, 0.4 + 0.05 * index);
    context.restore();
  }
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
