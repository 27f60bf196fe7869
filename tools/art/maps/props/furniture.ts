import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { between, pick, type Random, seededRandom } from '../../random';
import { glow, line, type Point, polygon } from '../shapes';
import { prop } from './prop';

// Furniture for the rooms of `places.ts`. In each drawing, the origin is the middle of the object's lower edge.

function block(
  context: Context,
  [x, y]: Point,
  [width, height]: Point,
  ...tones: readonly string[]
): void {
  context.fillStyle = gradient(context, [x, y], [x + width, y + height * 0.3], ...tones);
  context.fillRect(x, y, width, height);
}

/** A hearth as high as a house, with an open fire. */
export function furnace(): Canvas {
  const mouth = (context: Context, grow: number) => {
    context.beginPath();
    context.moveTo(-118 - grow, -26);
    context.lineTo(-118 - grow, -150);
    context.arc(0, -150, 118 + grow, Math.PI, 0);
    context.lineTo(118 + grow, -26);
    context.closePath();
  };
  return prop(
    560,
    700,
    (context) => {
      const random = seededRandom(3);
      const body: Point[] = [
        [-232, 6],
        [-216, -330],
        [-128, -430],
        [-104, -670],
        [104, -670],
        [128, -430],
        [216, -330],
        [232, 6],
      ];
      context.fillStyle = gradient(
        context,
        [-230, -300],
        [230, 0],
        '#a78f94',
        '#6d5a6c',
        '#382f49',
      );
      polygon(context, ...body);
      context.fill();
      context.save();
      context.clip();
      for (let row = 0; row < 20; row++) {
        for (let column = -5; column < 6; column++) {
          const left = column * 56 + (row % 2) * 28;
          context.fillStyle = pick(random, [
            'rgba(255,220,190,.13)',
            'rgba(30,20,50,.2)',
            'rgba(0,0,0,0)',
          ]);
          context.fillRect(left + 2, -row * 34 - 32, 52, 30);
        }
        context.fillStyle = 'rgba(35,24,50,.55)';
        context.fillRect(-240, -row * 34 - 1, 480, 3);
      }
      context.restore();
      for (const [y, half] of [
        [-346, 226],
        [-446, 136],
      ] as const) {
        block(context, [-half, y], [half * 2, 24], '#f2c878', '#a8692c', '#5a3020');
      }
      mouth(context, 26);
      context.fillStyle = gradient(
        context,
        [-140, -280],
        [140, 0],
        '#d9d2d6',
        '#8d8296',
        '#4c4560',
      );
      context.fill();
      context.strokeStyle = 'rgba(40,30,60,.6)';
      context.lineWidth = 3;
      for (let stone = 0; stone <= 10; stone++) {
        const angle = Math.PI + (stone / 10) * Math.PI;
        const [across, up] = [Math.cos(angle), Math.sin(angle)];
        line(context, [across * 118, -150 + up * 118], [across * 144, -150 + up * 144]);
      }
      mouth(context, 0);
      context.fillStyle = gradient(context, [0, -270], [0, -20], '#5a1010', '#d6401a', '#ffb53a');
      context.fill();
      context.save();
      context.clip();
      for (const [colour, count, height] of [
        ['#ff7a22', 9, 190],
        ['#ffb640', 8, 140],
        ['#fff0a8', 7, 88],
      ] as const) {
        for (let tongue = 0; tongue < count; tongue++) {
          const x = -110 + (tongue * 220) / (count - 1);
          flame(
            context,
            [x, -20],
            26,
            height * between(random, 0.6, 1.1) * (1 - Math.abs(x) / 260),
            colour,
          );
        }
      }
      context.restore();
      block(context, [-150, -30], [300, 34], '#cfc6cf', '#857a90', '#443d58');
    },
    (context) => {
      context.globalCompositeOperation = 'screen';
      glow(context, [0, -130], 270, [
        [0, 'rgba(255,170,60,.75)'],
        [0.45, 'rgba(255,110,30,.35)'],
        [1, 'rgba(255,80,20,0)'],
      ]);
    },
  );
}

function flame(context: Context, [x, y]: Point, half: number, height: number, colour: string) {
  context.fillStyle = colour;
  context.beginPath();
  context.moveTo(x, y - height);
  context.bezierCurveTo(x + half * 0.2, y - height * 0.6, x + half, y - height * 0.5, x + half, y);
  context.lineTo(x - half, y);
  context.bezierCurveTo(
    x - half,
    y - height * 0.4,
    x - half * 0.5,
    y - height * 0.5,
    x,
    y - height,
  );
  context.fill();
}

/** An anvil on its block, with a glowing blade. */
export function anvil(): Canvas {
  return prop(
    260,
    210,
    (context) => {
      block(context, [-52, -62], [104, 68], '#c08a5c', '#7d5038', '#452a2c');
      block(context, [-58, -50], [116, 9], '#e8c070', '#8f5f22');
      const iron = gradient(context, [-90, -130], [80, -60], '#dfe6f2', '#76809c', '#333850');
      context.fillStyle = iron;
      context.beginPath();
      context.moveTo(-112, -128);
      context.lineTo(84, -128);
      context.lineTo(84, -104);
      context.quadraticCurveTo(36, -98, 34, -78);
      context.lineTo(52, -60);
      context.lineTo(-50, -60);
      context.lineTo(-30, -80);
      context.quadraticCurveTo(-36, -100, -112, -128);
      context.fill();
      context.fillStyle = 'rgba(255,255,255,.6)';
      context.fillRect(-92, -127, 174, 4);
      context.fillStyle = gradient(context, [-70, 0], [100, 0], '#fff6c0', '#ffb03a', '#e0481a');
      polygon(context, [-84, -136], [-64, -144], [70, -144], [70, -130], [-64, -130]);
      context.fill();
      block(context, [70, -141], [36, 9], '#8a6a4a', '#4a3028');
    },
    (context) =>
      glow(
        context,
        [-4, -138],
        100,
        [
          [0, 'rgba(255,190,80,.6)'],
          [1, 'rgba(255,120,40,0)'],
        ],
        0.5,
      ),
  );
}

/** Paints a cabinet of boards between two posts. `fill` places objects on each board. */
function cabinet(
  [width, height]: Point,
  boards: number,
  wood: string,
  fill: (context: Context, random: Random, left: number, foot: number, room: number) => void,
  seed: number,
): Canvas {
  const half = width / 2;
  const [light, dark] = [mix(wood, '#ffe0b0', 0.4), mix(wood, '#1c1030', 0.5)];
  return prop(width + 50, height + 60, (context) => {
    const random = seededRandom(seed);
    block(
      context,
      [-half, -height],
      [width, height],
      mix(wood, '#120a26', 0.62),
      mix(wood, '#120a26', 0.75),
    );
    const step = (height - 20) / boards;
    for (let board = 0; board < boards; board++) {
      const foot = -12 - board * step;
      fill(context, random, -half + 12, foot, step - 12);
      block(context, [-half, foot], [width, 9], light, wood, dark);
    }
    for (const x of [-half - 6, half - 8])
      block(context, [x, -height], [14, height + 4], light, wood, dark);
    block(context, [-half - 14, -height - 16], [width + 28, 18], light, wood, dark);
    block(context, [-half - 14, -height - 16], [width + 28, 4], GOLD, '#a8692c');
  });
}

const covers = ['#c8453a', '#3a78a8', '#4f9a6a', '#d89a3a', '#7a55a8', '#e8dcc0'];

/** A shelf with rows of books and heaps of scrolls. */
export const scrollShelf = (width: number, height: number, boards: number, seed = 1): Canvas =>
  cabinet(
    [width, height],
    boards,
    '#8a4a38',
    (context, random, start, foot, room) => {
      const end = -start;
      for (let x = start; x < end - 10; ) {
        if (random() < 0.5) {
          const radius = Math.min(room * 0.2, 11);
          const across = Math.min(4, Math.floor((end - x) / (radius * 2)));
          for (let row = 0; row < 2; row++) {
            for (let index = 0; index < across - row; index++) {
              const place = {
                x: x + radius * (2 * index + 1 + row),
                y: foot - radius * (1 + row * 1.75),
              };
              oval(context, place, radius, radius, pick(random, ['#f6e6c0', '#ead2a0', '#f8f0dc']));
              oval(context, place, radius * 0.5, radius * 0.5, pick(random, covers));
            }
          }
          x += Math.max(across, 1) * radius * 2 + 6;
        } else {
          const tall = room * between(random, 0.6, 0.86);
          const wide = between(random, 8, 15);
          const cover = pick(random, covers);
          block(
            context,
            [x, foot - tall],
            [wide, tall],
            mix(cover, '#ffffff', 0.25),
            cover,
            mix(cover, '#160c28', 0.4),
          );
          context.fillStyle = 'rgba(255,236,180,.8)';
          context.fillRect(x + 2, foot - tall * 0.8, wide - 4, tall * 0.22);
          x += wide + 1.5;
        }
      }
    },
    seed,
  );

/** A rack with upright weapons. */
export function weaponRack(): Canvas {
  return prop(260, 250, (context) => {
    for (const x of [-100, 92])
      block(context, [x, -190], [12, 194], '#c98a5a', '#7a4a38', '#3d2430');
    for (const y of [-168, -52])
      block(context, [-108, y], [216, 12], '#c98a5a', '#7a4a38', '#3d2430');
    for (const [index, x] of [-66, -22, 22, 66].entries()) {
      const blade = gradient(context, [x - 8, 0], [x + 8, 0], '#ffffff', '#b4c4dc', '#66749a');
      context.fillStyle = blade;
      polygon(context, [x - 7, -68], [x - 8, -190], [x, -214], [x + 8, -190], [x + 7, -68]);
      context.fill();
      block(context, [x - 18, -70], [36, 8], '#fff0b0', GOLD, '#9a5f22');
      block(
        context,
        [x - 4, -62],
        [8, 34],
        ['#b8342e', '#2f6f9a', '#5a3f8a', '#2f8a6a'][index]!,
        '#2a1a30',
      );
    }
  });
}

const STRAW = ['#a8742a', '#dba53e', '#f2cb62', '#ffe79a'];

/** A heap of hay. */
export function hay(width: number, seed = 1): Canvas {
  const height = width * 0.52;
  return prop(width * 1.2, height * 1.3 + 30, (context) => {
    const random = seededRandom(seed);
    oval(context, { x: 0, y: -height * 0.34 }, width * 0.46, height * 0.44, '#b98a34');
    context.lineWidth = 3;
    for (const [tone, colour] of STRAW.entries()) {
      context.strokeStyle = colour;
      for (let blade = 0; blade < width * 1.1; blade++) {
        const angle = random() * Math.PI * 2;
        const distance = Math.sqrt(random()) * (1 - tone * 0.08);
        const x = Math.cos(angle) * distance * width * 0.46;
        const y = -height * (0.36 + tone * 0.03) + Math.sin(angle) * distance * height * 0.44;
        line(context, [x, y], [x + between(random, -13, 13), y + between(random, -8, 12)]);
      }
    }
  });
}

/** The wall of a stable: boards under a rail, and a gate post with a lamp. */
export function stall(width: number): Canvas {
  return prop(width + 60, 220, (context) => {
    const half = width / 2;
    for (let x = -half; x < half - 6; x += 24) {
      block(context, [x, -104], [22, 106], '#d69a5c', '#a8683c', '#7a4630');
    }
    for (const y of [-116, -60])
      block(context, [-half - 6, y], [width + 12, 14], '#eebb78', '#b0703c', '#6a3c2a');
    for (const x of [-half - 8, half - 10]) {
      block(context, [x, -150], [18, 156], '#eebb78', '#a8683c', '#5a3228');
      oval(context, { x: x + 9, y: -152 }, 12, 8, GOLD);
    }
  });
}

/** Glowing crystals. */
export function crystals(colour: string, seed = 1): Canvas {
  const [light, dark] = [mix(colour, '#ffffff', 0.7), mix(colour, '#1a1050', 0.5)];
  return prop(
    200,
    210,
    (context) => {
      const random = seededRandom(seed);
      for (const lean of [-0.6, 0.55, -0.3, 0.28, 0]) {
        const [half, height] = [
          between(random, 12, 19),
          between(random, 80, 130) * (1.25 - Math.abs(lean)),
        ];
        context.save();
        context.translate(lean * 62, 0);
        context.rotate(lean);
        for (const [from, to, fill] of [
          [-half, -half * 0.2, light],
          [-half * 0.2, half, colour],
          [half * 0.45, half, dark],
        ] as const) {
          context.fillStyle = gradient(
            context,
            [0, -height],
            [0, 0],
            mix(fill, '#ffffff', 0.3),
            fill,
          );
          polygon(
            context,
            [from, 4],
            [from, -height * 0.8],
            [0, -height],
            [to, -height * 0.8],
            [to, 4],
          );
          context.fill();
        }
        context.restore();
      }
    },
    (context) =>
      glow(context, [0, -60], 96, [
        [0, `${colour}99`],
        [1, `${colour}00`],
      ]),
  );
}

/** A round bed of twigs with a cushion. */
export function nest(cushion: string): Canvas {
  return prop(430, 170, (context) => {
    const random = seededRandom(6);
    oval(context, { x: 0, y: -34 }, 186, 54, '#5d3f30');
    context.lineWidth = 5;
    for (let twig = 0; twig < 260; twig++) {
      const angle = random() * Math.PI * 2;
      const reach = between(random, 0.84, 1.02);
      const [x, y] = [Math.cos(angle) * 180 * reach, -36 + Math.sin(angle) * 50 * reach];
      context.strokeStyle = pick(random, ['#7d5638', '#a87848', '#c99a5c', '#5d3f30']);
      const turn = angle + Math.PI / 2 + between(random, -0.5, 0.5);
      line(context, [x, y], [x + Math.cos(turn) * 30, y + Math.sin(turn) * 10]);
    }
    oval(context, { x: 0, y: -42 }, 150, 38, mix(cushion, '#1a1030', 0.35));
    oval(
      context,
      { x: 0, y: -48 },
      146,
      34,
      gradient(context, [-140, -70], [140, -20], mix(cushion, '#ffffff', 0.5), cushion),
    );
  });
}

export const teaTable = (wood: string): Canvas =>
  prop(360, 170, (context) => {
    paintTable(context, 320, 64, wood);
    const clay = gradient(context, [-40, 0], [40, 0], '#e89a6a', '#a3523a', '#5f2a2a');
    oval(context, { x: 0, y: -98 }, 32, 24, clay);
    context.strokeStyle = clay;
    context.lineWidth = 8;
    context.beginPath();
    context.arc(34, -98, 14, -1.4, 1.4);
    context.moveTo(-28, -96);
    context.lineTo(-50, -112);
    context.stroke();
    oval(context, { x: 0, y: -122 }, 6, 5, GOLD);
    for (const x of [-96, 96]) {
      oval(context, { x, y: -80 }, 17, 7, '#ffffff');
      oval(context, { x, y: -82 }, 13, 4, '#8fbf5a');
    }
  });

/** Paints a low table with a cloth. */
function paintTable(context: Context, width: number, height: number, wood: string): void {
  context.fillStyle = mix(wood, '#1a0e2a', 0.35);
  for (const side of [-1, 1]) context.fillRect(side * width * 0.42 - 8, -height, 16, height);
  context.fillStyle = gradient(
    context,
    [0, -height - 26],
    [0, -height + 12],
    mix(wood, '#ffd0a0', 0.55),
    mix(wood, '#ffb070', 0.2),
  );
  polygon(
    context,
    [-width * 0.42, -height - 26],
    [width * 0.42, -height - 26],
    [width / 2, -height],
    [width / 2, -height + 12],
    [-width / 2, -height + 12],
    [-width / 2, -height],
  );
  context.fill();
}

/** An empty throne. */
export function throne(): Canvas {
  return prop(360, 440, (context) => {
    const gold = gradient(context, [-130, -380], [130, 0], '#fff0b8', GOLD, '#a8662a');
    const cloth = gradient(context, [0, -350], [0, -110], '#e2554a', '#8c1f2a');
    const panel = (x: number, y: number, width: number, height: number, round: number): void => {
      context.beginPath();
      context.roundRect(x, y, width, height, round);
      context.fill();
    };
    context.fillStyle = gold;
    panel(-112, -372, 224, 330, 76);
    oval(context, { x: 0, y: -378 }, 30, 30, gold);
    oval(context, { x: 0, y: -378 }, 15, 15, '#5fd0b8');
    context.fillStyle = cloth;
    panel(-84, -342, 168, 240, 54);
    for (const side of [-1, 1]) {
      context.fillStyle = gold;
      panel(side * 128 - 24, -196, 48, 190, 18);
      oval(context, { x: side * 128, y: -198 }, 31, 22, gold);
    }
    context.fillStyle = '#b8302e';
    panel(-108, -126, 216, 54, 24);
    context.fillStyle = gold;
    panel(-112, -76, 224, 66, 10);
    context.fillStyle = '#7a2430';
    panel(-90, -60, 180, 36, 8);
  });
}
