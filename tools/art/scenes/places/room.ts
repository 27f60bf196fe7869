import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { fade, GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { foliage, JADE } from '../../maps/props/trees';
import { Scenery } from '../../maps/Scenery';
import { glow, line, type Point, polygon } from '../../maps/shapes';
import { between, type Random, seededRandom } from '../../random';
import type { Thing } from './isle';
import { type Mood, paintLandscape, viewOf } from './landscape';
import { lantern } from './lanterns';

/**
 * Width of a room's picture. Rooms and terraces have the same size, and the game shows a figure at the same position in
 * front of them.
 */
const WIDTH = 720;
const HEIGHT = 1280;
/** Vertical position at which the feet of the figure in front of the room are. */
export const FEET = 812;
const SPOT: Point = [360, FEET];
/** Vertical position of the line between wall and floor. */
const FOOT = 700;
const NIGHT = '#100a26';

export interface Room {
  wall: string;
  /** Colour of pillars and beams. A cave has none. */
  wood?: string;
  floor: string;
  carpet?: string;
  /** Colour of the light in the centre of the room, where the figure is. */
  light: string;
  /** Opening in the far wall, through which a landscape is visible. */
  opening?: 'moon' | 'gate' | 'cave';
  mood?: Mood;
  /** Colour of the curtains. Without them, the room has lanterns. */
  drapes?: string;
  /** Text on the lanterns. */
  word?: string;
  things: readonly Thing[];
}

/** Paints a room that is brightest where the game shows a figure. */
export function paintRoom(room: Room): Canvas {
  const random = seededRandom(11);
  const { mood = 'day', opening, light, wall, wood, drapes } = room;
  const scenery = new Scenery(random);
  for (const [left, down, thing, size] of room.things) {
    scenery.add(thing, SPOT[0] + left, SPOT[1] + down, { size, shadow: 0.36 });
  }
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    if (opening) {
      const view = { width: WIDTH, height: 1000, horizon: 0.46, seed: 8 };
      const sun = [0.5, 0.42] as const;
      context.drawImage(paintLandscape({ ...view, ...viewOf(mood), sun }), 0, 0);
    }
    context.drawImage(paintWall(random, room), 0, 0);
    paintFloor(context, random, room);
    shine(context, light, [360, 520], 420, 0.5);
    shine(context, light, SPOT, 330, 0.6, 0.36);
    scenery.paint(context, () => false);
    paintBeams(context, random, light);
    if (drapes) paintDrapes(context, drapes);
    if (wood) paintFrame(context, wood);
    else paintRocks(context, random, wall);
    if (wood && !drapes) {
      const paper = lantern('#f0452a', room.word);
      for (const x of [96, 624]) context.drawImage(paper, x - paper.width / 2, 286);
    }
    const dark = mix(wall, '#0a0820', 0.8);
    for (const [from, to] of [
      [0, 130],
      [WIDTH, WIDTH - 130],
    ] as const) {
      context.fillStyle = gradient(context, [from, 0], [to, 0], fade(dark, 0.5), fade(dark, 0));
      context.fillRect(0, 0, WIDTH, HEIGHT);
    }
  });
}

const openings = {
  moon: (context: Context, grow: number) => context.arc(360, 500, 168 + grow, 0, Math.PI * 2),
  gate: (context: Context, grow: number) => {
    context.moveTo(96 - grow, FOOT + 1);
    context.lineTo(96 - grow, 400);
    context.quadraticCurveTo(360, 250 - grow * 2, 624 + grow, 400);
    context.lineTo(624 + grow, FOOT + 1);
    context.closePath();
  },
  cave: (context: Context, grow: number) => {
    for (let step = 0; step < 90; step++) {
      const angle = (step / 90) * Math.PI * 2;
      const wave = 1 + 0.05 * Math.sin(angle * 3 + 1) + 0.03 * Math.sin(angle * 9 + grow * 0.07);
      const [x, y] = [Math.cos(angle) * (226 + grow) * wave, Math.sin(angle) * (226 + grow) * wave];
      context.lineTo(360 + x, 500 + y);
    }
    context.closePath();
  },
} as const;

/** Paints the far wall with its opening. */
function paintWall(random: Random, { wall, wood, opening }: Room): Canvas {
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    const shades = [mix(wall, NIGHT, 0.5), wall, mix(wall, '#ffffff', 0.2)];
    context.fillStyle = gradient(context, [0, 150], [0, FOOT], ...shades);
    context.fillRect(0, 0, WIDTH, FOOT);
    for (let stone = 0; stone < 16 * 9; stone++) {
      const row = Math.floor(stone / 9);
      const [x, y] = [(stone % 9) * 92 - (row % 2) * 46, row * 46];
      context.fillStyle = fade(random() < 0.5 ? '#ffffff' : NIGHT, between(random, 0.01, 0.09));
      if (wood) context.fillRect(x + 2, y + 2, 88, 42);
      else {
        const across = between(random, 60, 130);
        polygon(context, [x, y], [x + across, y - 14], [x + 90, y + 70], [x - 20, y + 50]);
        context.fill();
      }
    }
    if (!opening) return;
    context.beginPath();
    context.rect(0, 0, WIDTH, FOOT);
    context.clip();
    const layers: [number, string][] = wood
      ? [
          [32, mix(wood, NIGHT, 0.45)],
          [26, wood],
          [12, mix(wood, '#ffe2b0', 0.3)],
          [6, GOLD],
        ]
      : [
          [44, mix(wall, NIGHT, 0.3)],
          [24, mix(wall, '#ffffff', 0.1)],
          [9, mix(wall, '#ffe8d0', 0.4)],
        ];
    const open = (grow: number) => {
      context.beginPath();
      openings[opening](context, grow);
      context.fill();
    };
    for (const [grow, colour] of layers) {
      context.fillStyle = colour;
      open(grow);
    }
    context.globalCompositeOperation = 'destination-out';
    open(0);
  });
}

/** Paints boards or bare ground, with a carpet below the figure. */
function paintFloor(context: Context, random: Random, { floor, light, carpet, wood }: Room): void {
  const dark = mix(floor, NIGHT, 0.55);
  context.fillStyle = gradient(context, [0, FOOT], [0, 1050], mix(floor, light, 0.35), floor, dark);
  context.fillRect(0, FOOT, WIDTH, HEIGHT - FOOT);
  if (wood) {
    context.strokeStyle = fade(dark, 0.5);
    context.lineWidth = 3;
    for (let board = -14; board <= 14; board++) {
      line(context, [360 + board * 52, FOOT], [360 + board * 150, HEIGHT]);
    }
    for (const y of [718, 744, 780, 830, 900, 1000]) line(context, [0, y], [WIDTH, y]);
  } else {
    for (let patch = 0; patch < 130; patch++) {
      const size = between(random, 14, 50);
      const place = { x: random() * WIDTH, y: FOOT + size * 0.3 + random() ** 1.4 * 400 };
      oval(context, place, size, size * 0.24, fade(random() < 0.5 ? '#ffffff' : dark, 0.1));
    }
    for (let x = 0; x <= WIDTH; x += 24) {
      foliage(context, random, [x, FOOT + 2], 26, between(random, 6, 16), JADE, 16, 6);
    }
  }
  if (!carpet) return;
  for (const [width, colour] of [
    [226, mix(carpet, NIGHT, 0.5)],
    [220, GOLD],
    [208, carpet],
    [168, mix(carpet, '#ffe2b0', 0.45)],
    [162, mix(carpet, NIGHT, 0.18)],
  ] as const) {
    oval(context, { x: SPOT[0], y: SPOT[1] }, width, width * 0.34, colour);
  }
}

function shine(
  context: Context,
  light: string,
  place: Point,
  radius: number,
  strength: number,
  flatness = 1,
) {
  const stops = [
    [0, fade(light, strength)],
    [0.5, fade(light, strength * 0.35)],
    [1, fade(light, 0)],
  ] as const;
  context.globalCompositeOperation = 'screen';
  glow(context, place, radius, stops, flatness);
  context.globalCompositeOperation = 'source-over';
}

/** Paints rays of light with dust in them. */
function paintBeams(context: Context, random: Random, light: string): void {
  const beam = [0, 0.17, 0.12, 0].map((strength) => fade(light, strength));
  context.fillStyle = gradient(context, [0, 380], [0, 930], ...beam);
  for (const lean of [-1.5, -0.7, 0.1, 0.8, 1.6]) {
    const [top, foot] = [360 + lean * 90, 360 + lean * 220];
    polygon(context, [top - 16, 380], [top + 26, 380], [foot + 62, 930], [foot - 40, 930]);
    context.fill();
  }
  for (let mote = 0; mote < 70; mote++) {
    const place: Point = [between(random, 50, 670), between(random, 300, 900)];
    shine(context, light, place, between(random, 3, 11), 1);
  }
}

/** Paints two pillars and a beam in the foreground. */
function paintFrame(context: Context, wood: string): void {
  const [light, dark] = [mix(wood, '#ffe2b0', 0.45), mix(wood, NIGHT, 0.6)];
  for (const x of [18, 702]) {
    const round = (...shades: string[]) => gradient(context, [x - 32, 0], [x + 32, 0], ...shades);
    context.fillStyle = round(dark, light, wood, dark);
    context.fillRect(x - 32, 0, 64, 890);
    context.fillStyle = round('#8a5a20', '#fff0b0', GOLD, '#7a4a18');
    for (const y of [820, 360]) context.fillRect(x - 34, y, 68, 15);
    const stone = round('#8d879c', '#efecf0', '#a9a4b6', '#57526c');
    oval(context, { x, y: 890 }, 50, 16, stone);
    context.fillRect(x - 50, 866, 100, 24);
  }
  context.fillStyle = gradient(context, [0, 210], [0, 292], dark, wood, light, wood);
  context.fillRect(0, 0, WIDTH, 292);
  context.fillStyle = '#2f7f7a';
  context.fillRect(0, 256, WIDTH, 22);
  for (let x = 12; x < WIDTH; x += 24) {
    oval(context, { x, y: 267 }, 6, 6, x % 48 === 12 ? GOLD : '#eef4ea');
  }
  context.fillStyle = GOLD;
  for (const y of [251, 280, 290]) context.fillRect(0, y, WIDTH, 4);
}

/** Paints open curtains with golden hems. */
function paintDrapes(context: Context, silk: string): void {
  for (const side of [-1, 1]) {
    context.save();
    context.translate(360, 280);
    context.scale(side, 1);
    const folds = Array.from({ length: 9 }, (_, fold) =>
      mix(silk, fold % 2 ? '#ffd0b0' : NIGHT, fold % 2 ? 0.22 : 0.4),
    );
    for (const [reach, drop] of [
      [262, 230],
      [206, 170],
    ] as const) {
      context.beginPath();
      context.moveTo(350, -10);
      context.lineTo(350 - reach, -10);
      context.bezierCurveTo(350 - reach * 0.8, drop * 0.7, 260, drop, 268, drop + 190);
      context.lineTo(350, drop + 250);
      context.closePath();
      context.fillStyle = gradient(context, [350 - reach, 60], [350, -20], ...folds);
      context.fill();
      context.strokeStyle = GOLD;
      context.lineWidth = 6;
      context.stroke();
    }
    context.fillStyle = gradient(context, [250, 0], [350, 0], '#fff0b0', GOLD, '#9a5f22');
    context.fillRect(256, 366, 94, 20);
    context.restore();
  }
}

/** Paints hanging rocks with plants in the foreground. */
function paintRocks(context: Context, random: Random, wall: string): void {
  for (const [reach, depth] of [
    [1, 0],
    [0.74, 0.55],
  ] as const) {
    const colour = mix(wall, '#0e0a24', depth);
    const edge: Point[] = [];
    for (let x = -30; x <= WIDTH + 30; x += 13) {
      const side = Math.abs(x - 360) / 360;
      const tooth = Math.abs(Math.sin(x * 0.041 + reach * 3)) ** 3 * 70;
      edge.push([x, (160 + side ** 2.2 * 390 + tooth + between(random, 0, 8)) * reach]);
    }
    const shades = [mix(colour, '#0e0a24', 0.5), colour, mix(colour, '#ffffff', 0.24)];
    context.fillStyle = gradient(context, [0, 100], [0, 560], ...shades);
    polygon(context, [-30, -10], ...edge, [WIDTH + 30, -10]);
    context.fill();
    for (const [x, y] of edge.filter((_, index) => index % 2 === 0)) {
      foliage(context, random, [x, y - 14], 24, 12, JADE, 16, 6);
      if (random() < 0.28) paintVine(context, random, [x, y - 8], between(random, 40, 130) * reach);
    }
  }
}

function paintVine(context: Context, random: Random, [x, y]: Point, length: number): void {
  context.strokeStyle = '#2f7a5f';
  context.lineWidth = 3;
  line(context, [x, y], [x + 4, y + length]);
  for (let down = 6; down < length; down += 9) {
    const side = random() < 0.5 ? -1 : 1;
    const leaf = JADE[1 + (down % 2)]!;
    oval(context, { x: x + side * 6, y: y + down }, 8, 4, leaf, side * 0.6);
  }
}
