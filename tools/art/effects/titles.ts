import type { Context } from '../common/canvas';
import { INK, mix } from '../common/colours';
import { disc, gradient, strokeLine, trace } from '../common/shapes';
import { type Effect, type EffectPainter, loop } from './effect';
import { glow, solid } from './light';
import { writeWord } from './writeWord';

const HALF_WIDTH = 98;
const HALF_HEIGHT = 24;

interface Plate {
  rim: readonly [light: string, base: string, deep: string];
  face: readonly [upper: string, lower: string];
  word: string;
  /** Number of feathers at each end of the plate. */
  feathers: number;
  crown?: boolean;
  fire?: Plate['rim'];
}

/**
 * Colours of the title plates by rank, from the lowest to the highest: jade, silver, amethyst, gold, and ruby with
 * flames.
 */
const tones = {
  GREEN: {
    rim: ['#e8ffe0', '#7fdc9a', '#1f7a5a'],
    face: ['#3fae7a', '#145a48'],
    word: '#d8ffb0',
    feathers: 0,
  },
  BLUE: {
    rim: ['#ffffff', '#c0d0f0', '#5a6a98'],
    face: ['#5a9ae8', '#1f3f8a'],
    word: '#e0f4ff',
    feathers: 1,
  },
  VIOLET: {
    rim: ['#fff0c8', '#f0b85a', '#8a4a2a'],
    face: ['#b068f0', '#4a1f8a'],
    word: '#ffe4ff',
    feathers: 2,
  },
  GOLD: {
    rim: ['#ffffe0', '#ffd04a', '#b0641a'],
    face: ['#f0942a', '#9a3a14'],
    word: '#fff0a0',
    feathers: 3,
    crown: true,
  },
  RED: {
    rim: ['#fff4c0', '#ffb83a', '#a83a14'],
    face: ['#e83a3a', '#7a0f24'],
    word: '#ffe9a0',
    feathers: 3,
    crown: true,
    fire: ['#fff2a0', '#ff9a2a', '#f0401f'],
  },
} as const satisfies Record<string, Plate>;
type Tone = keyof typeof tones;

/** Titles above the heads of heroes: brush writing on a plate that shows their rank. */
export const titles = {
  title_power1: title('战力无双', 'RED'),
  title_power2: title('战力超群', 'GOLD'),
  title_power3: title('战力不凡', 'VIOLET'),
  title_level1: title('仙道第一', 'RED'),
  title_level2: title('仙道翘楚', 'GOLD'),
  title_level3: title('仙道新锐', 'VIOLET'),
  title_hero1: title('初入仙途', 'GREEN'),
  title_hero2: title('小有所成', 'BLUE'),
  title_hero3: title('名动一方', 'VIOLET'),
  title_hero4: title('威震九州', 'GOLD'),
  title_hero5: title('举世无双', 'RED'),
  title_task1: title('侠骨丹心', 'GREEN'),
  title_task2: title('济世仁侠', 'BLUE'),
  title_rebirth1: title('脱胎换骨', 'VIOLET'),
  title_rebirth2: title('渡劫真仙', 'GOLD'),
  title_rebirth3: title('万劫不灭', 'RED'),
  title_rebirth4: title('超凡入圣', 'VIOLET'),
  title_rebirth5: title('道法自然', 'GOLD'),
  title_rebirth6: title('与天同寿', 'RED'),
  title_goals: title('百战功成', 'GOLD'),
  title_bosses: title('诸魔辟易', 'VIOLET'),
  title_dungeons: title('踏遍秘境', 'BLUE'),
  title_kills: title('万妖俯首', 'RED'),
  title_stars: title('摘星揽月', 'GOLD'),
  title_camp1: title('青云宗主', 'GOLD'),
  title_camp2: title('天剑宗主', 'GOLD'),
  title_camp3: title('逍遥宗主', 'GOLD'),
  title_moon: title('月下仙君', 'BLUE'),
  title_flower: title('百花之主', 'VIOLET'),
  title_dragon: title('御龙真君', 'GOLD'),
  title_sword: title('一剑凌霄', 'RED'),
  title_duels: title('论剑称雄', 'RED'),
  title_pillar: title('宗门砥柱', 'GOLD'),
} satisfies Record<string, Effect>;

export type TitlePicture = keyof typeof titles;

function title(word: string, tone: Tone): Effect {
  return loop(10, 120, honour(word, tones[tone]));
}

/** A title with light that moves along its plate. */
function honour(word: string, plate: Plate): EffectPainter {
  return (context, progress) => {
    solid(context, () => {
      if (plate.fire) paintFire(context, plate.fire, progress);
      for (const side of [-1, 1]) paintFeathers(context, plate, side, progress);
      paintTablet(context, plate);
      if (plate.crown) paintCrown(context, plate);
    });
    writeWord(context, word, 0, 40, plate.word, 1);
    const x = HALF_WIDTH * (2 * progress - 1);
    const strength = 1 - Math.abs(2 * progress - 1);
    glow(context, { x, y: HALF_HEIGHT - 1 }, 18, plate.rim[0], strength);
    glow(context, { x: -x, y: 1 - HALF_HEIGHT }, 18, plate.rim[0], strength);
  };
}

/** Paints a plate whose ends are cut like those of a seal. */
function paintTablet(context: Context, { rim: [light, base, deep], face }: Plate): void {
  const outline = (inset: number) => {
    const [wide, high, corner] = [HALF_WIDTH - inset, HALF_HEIGHT - inset, 9];
    const half = [
      [-wide + corner, -high],
      [wide - corner, -high],
      [wide, -high + corner],
      [wide + 7, 0],
    ];
    trace(
      context,
      [...half, ...half.map(([x, y]) => [-x!, -y!])].map(([x, y]) => ({ x: x!, y: y! })),
    );
  };
  outline(0);
  strokeLine(context, mix(deep, INK, 0.6), 4);
  context.fillStyle = gradient(context, [0, -HALF_HEIGHT], [0, HALF_HEIGHT], light, base, deep);
  context.fill();
  outline(4.5);
  context.fillStyle = gradient(context, [0, -HALF_HEIGHT], [0, HALF_HEIGHT], face[0], face[1]);
  context.fill();
  strokeLine(context, mix(deep, INK, 0.4), 1.4);
}

function paintFeathers(context: Context, plate: Plate, side: number, progress: number): void {
  const [light, base, deep] = plate.rim;
  const beat = Math.sin(progress * 2 * Math.PI) * 2;
  for (let feather = plate.feathers; feather > 0; feather--) {
    const high = 4 + feather * 7 + beat;
    const far = HALF_WIDTH + 10 + feather * 4;
    trace(context, [
      { x: side * (HALF_WIDTH - 16), y: 12 - feather * 4 },
      { x: side * (HALF_WIDTH + 2), y: 14 - feather * 7 },
      { x: side * far, y: 6 - high },
      { x: side * (HALF_WIDTH - 8), y: -4 - feather * 5 },
    ]);
    context.fillStyle = gradient(context, [side * far, -high], [side * 80, 10], light, base, deep);
    context.fill();
    strokeLine(context, mix(deep, INK, 0.6), 1.8);
  }
}

function paintCrown(context: Context, { rim: [light, base, deep], word }: Plate): void {
  const y = 2 - HALF_HEIGHT;
  trace(
    context,
    [
      [-17, 3],
      [-21, -9],
      [-9, -4],
      [0, -17],
      [9, -4],
      [21, -9],
      [17, 3],
    ].map(([x, up]) => ({ x: x!, y: y + up! })),
  );
  context.fillStyle = gradient(context, [0, y - 17], [0, y + 3], light, base);
  context.fill();
  strokeLine(context, mix(deep, INK, 0.6), 1.8);
  disc(context, { x: 0, y: y - 3 }, 3.6, mix(word, '#ff3a4a', 0.7));
}

/** Paints flames along the upper edge and at both ends. */
function paintFire(context: Context, colours: Plate['rim'], progress: number): void {
  const tongues = 15;
  for (const [share, colour] of [
    [1, colours[2]],
    [0.72, colours[1]],
    [0.42, colours[0]],
  ] as const) {
    const edge = Array.from({ length: tongues * 2 + 1 }, (_, corner) => {
      const along = corner / tongues - 1;
      const flicker = Math.sin(corner * 2.4 + progress * 2 * Math.PI);
      const high = corner % 2 ? 18 + 6 * flicker : 3;
      return { x: along * (HALF_WIDTH + 10), y: -HALF_HEIGHT + 6 - high * share };
    });
    trace(context, [{ x: -HALF_WIDTH, y: 12 }, ...edge, { x: HALF_WIDTH, y: 12 }]);
    context.fillStyle = colour;
    context.fill();
  }
}
