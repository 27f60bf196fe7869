import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { FIGHTER } from '#pve/prologue/fighterCell';
import { GOLDEN, writeWords } from '../../common/brush';
import { type Context, paintCanvas } from '../../common/canvas';
import { mix } from '../../common/colours';
import { BRUSH } from '../../common/fonts';
import { gradient, oval, strokeLine, trace } from '../../common/shapes';
import { inferno } from '../../effects/painters/fire';
import { type Pose, paintMember } from '../../figures/cast';
import { gate, pagoda } from '../../maps/props/buildings';
import { burntHouse, house } from '../../maps/props/dwellings';
import { FOOT } from '../../maps/props/prop';
import { BLOSSOM, broadTree } from '../../maps/props/trees';
import { deadTree } from '../../maps/props/wilds';
import { seededRandom } from '../../random';
import { type Mood, moods, paintLandscape } from '../places/landscape';

const [WIDTH, HEIGHT] = [640, 1136];
/** Height of a line of text in pixels. The game uses the same height to reveal the text line by line. */
const LINE = 36;
/** Vertical position of the figures' feet, above the text. */
const GROUND = 908;

/**
 * A figure in a picture of the story. `x` is its horizontal position as a share of the width. At scale 1, heroes are
 * 125 pixels high.
 */
interface Actor {
  name: string;
  x: number;
  zoom: number;
  pose: Pose;
  looksLeft?: true;
  /** Height of the figure's jump, in pixels. */
  leap?: number;
}

export interface StoryPicture {
  mood: Mood;
  ground: Ground;
  /** Returns the background objects, the farthest first. */
  sights: () => readonly Sight[];
  /** Figures from back to front. */
  actors: readonly Actor[];
  text: readonly string[];
  burns?: true;
}

/**
 * An object in the background: its picture, its horizontal position as a share of the width, its height above the
 * figures' feet, and its scale.
 */
type Sight = readonly [picture: Canvas, x: number, above: number, size: number];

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

const villa = { roof: '#3f8a98', wall: '#f0dcc0', lanterns: '#ff6a3a' };
const ruins = (): Sight[] => [
  [burntHouse(7), 0.5, 30, 0.9],
  [burntHouse(3), 0.17, 12, 1.25],
  [burntHouse(5), 0.85, 10, 1.3],
  [deadTree('#3a2030', 4), 0.03, -6, 1.5],
];

/** Pictures of the opening story: `p/story/storybg1.jpg` and so on. */
export const storyPictures: readonly StoryPicture[] = [
  {
    mood: 'day',
    ground: { light: '#8fc98a', shade: '#2f6a5e' },
    sights: () => [
      [pagoda(), 0.56, 30, 1],
      [house({ ...villa, isHigh: true }), 0.86, 14, 1.1],
      [house(villa), 0.14, 14, 1.1],
      [broadTree(BLOSSOM, 5), 0.99, -12, 1.5],
      [broadTree(BLOSSOM, 6), 0, -12, 1.6],
    ],
    actors: [
      { name: 'NA10', x: 0.35, zoom: 3.4, pose: attack(8, 18) },
      { name: 'pet_01', x: 0.67, zoom: 2.2, pose: attack(2, 6), looksLeft: true, leap: 60 },
    ],
    text: ['百年之前，剑仙与灵狐同守青云，', '山下炊烟，岁岁平安。'],
  },
  {
    mood: 'fire',
    ground: { light: '#a8503a', shade: '#2a1228' },
    sights: ruins,
    actors: [{ name: 'boss_06', x: 0.54, zoom: 3.5, pose: attack(2, 6) }],
    text: ['直到赤炎魔君破渊而出，', '一夜之间，山河尽成火海。'],
    burns: true,
  },
  {
    // This picture contains no figures: `paintFighter` paints its two fighters in separate files, because the game
    // moves them.
    mood: 'dusk',
    ground: { light: '#c97a5a', shade: '#3a2448' },
    sights: ruins,
    actors: [],
    text: ['为护身后之人，剑仙拔剑而起，', '决一死战'],
    burns: true,
  },
];

/** Returns the same picture for players with a female hero: the man `NA10` is replaced by the woman `NA11`. */
export const heroineOf = ({ actors, ...rest }: StoryPicture): StoryPicture => ({
  ...rest,
  actors: actors.map((actor) => (actor.name === 'NA10' ? { ...actor, name: 'NA11' } : actor)),
});

export async function paintStory(story: StoryPicture): Promise<Canvas> {
  const { mood, ground, sights, actors, burns } = story;
  const picture = paintLandscape({
    width: WIDTH,
    height: HEIGHT,
    sky: moods[mood],
    sun: [0.7, 0.2],
    seed: actors.length + 20,
  });
  const context = picture.getContext('2d');
  for (const [sight, x, above, size] of sights()) {
    const [wide, high] = [sight.width * size, sight.height * size];
    context.drawImage(sight, WIDTH * x - wide / 2, GROUND - above - high + FOOT * size, wide, high);
  }
  if (burns) paintFires(context, GROUND - 6, [0.04, 0.28, 0.52, 0.74, 0.95], 2.2);
  paintGround(context, ground);
  for (const actor of actors) await paintActor(context, actor);
  if (burns) paintFires(context, GROUND + 44, [0.14, 0.88], 1.5);
  return picture;
}

/**
 * Paints one of the two fighters of the story's last picture in several poses, side by side. The game shows the poses
 * one after the other.
 */
export async function paintFighter(name: string, poses: readonly Pose[]): Promise<Canvas> {
  const { width, height, foot } = FIGHTER;
  const picture = createCanvas(width * poses.length, height);
  for (const [index, pose] of poses.entries()) {
    const cell = createCanvas(width, height);
    await paintMember(cell.getContext('2d'), name, foot, 2.1, pose);
    picture.getContext('2d').drawImage(cell, index * width, 0);
  }
  return picture;
}

export const fighters: Readonly<Record<string, readonly [name: string, poses: Pose[]]>> = {
  hero: ['NA10', [attack(2, 18), attack(3, 18), attack(16, 18)]],
  hero_1: ['NA11', [attack(2, 18), attack(3, 18), attack(16, 18)]],
  demon: ['boss_06', [attack(2, 6), attack(3, 6), attack(0, 6)]],
};

/** Paints the top of a hill with light along its edge, grass and stones. */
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
    storyPictures.map(({ text }, index) => [`storytxt${index + 1}`, () => paintText(text)]),
  ),
  storyendtxt1: () => paintText(['剑光散尽，天地无声。', '再睁眼时，已是百年之后……']),
  storytxtbg: () =>
    paintCanvas(WIDTH, 353, (context) => {
      const shade = context.createLinearGradient(0, 150, 0, 353);
      shade.addColorStop(0, 'rgba(14,10,30,0)');
      shade.addColorStop(0.4, 'rgba(14,10,30,.55)');
      shade.addColorStop(1, 'rgba(14,10,30,.72)');
      context.fillStyle = shade;
      context.fillRect(0, 0, WIDTH, 353);
    }),
  burntgate: paintBurntGate,
  jumpStory: paintSkip,
  'jumpStory-2': paintSkip,
};

/** Width in pixels of the pictures that contain the story's texts */
const TEXT_WIDTH = 602;

/** Paints the burnt gate of the first field. In the opening story, it covers the intact gate on the map. */
function paintBurntGate(): Canvas {
  const whole = gate('仙门');
  const random = seededRandom(12);
  return paintCanvas(whole.width, whole.height, (context) => {
    context.drawImage(whole, 0, 0);
    context.globalCompositeOperation = 'source-atop';
    context.fillStyle = gradient(
      context,
      [0, 0],
      [0, whole.height],
      'rgba(30,18,24,.94)',
      'rgba(40,22,26,.86)',
      'rgba(70,30,26,.8)',
    );
    context.fillRect(0, 0, whole.width, whole.height);
    // Cracks that still glow
    for (let crack = 0; crack < 60; crack++) {
      const at = { x: random() * whole.width, y: (0.15 + 0.8 * random()) * whole.height };
      const reach = 6 + 16 * random();
      const bend = { x: at.x + reach * (random() - 0.5), y: at.y + reach * 0.5 };
      trace(context, [at, bend, { x: bend.x + 5 - 10 * random(), y: at.y + reach }], false);
      strokeLine(context, 'rgba(255,90,30,.5)', 5);
      strokeLine(context, '#ffc060', 1.6);
    }
  });
}

function paintText(lines: readonly string[]): Canvas {
  return paintCanvas(TEXT_WIDTH, LINE * lines.length + 6, (context) => {
    context.font = `41px "${BRUSH}"`;
    context.textAlign = 'center';
    context.textBaseline = 'middle';
    context.lineJoin = 'round';
    lines.forEach((line, row) => {
      // Centre the line without the punctuation at its end.
      const aside = /[，。]$/.test(line) ? 10 : 0;
      writeLine(context, line, TEXT_WIDTH / 2 + aside, LINE * (row + 0.5) + 5 * row);
    });
  });
}

/** Writes a line in white with thick strokes, so that it is readable at once: it is visible for a few seconds only. */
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
