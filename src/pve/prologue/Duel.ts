import { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { type Beat, Fighter, Pose } from './Fighter';

const { READY, STRIKE, OTHER } = Pose;
const GROUND = 912;
const ROUND_MS = 2600;
/** Milliseconds until the fighters start to move. Before that, they are hardly visible through the previous picture. */
const ENTRANCE_MS = 1000;

/** Movements of the hero: she dashes in and strikes, leaps back, and then over the demon's attack. */
const heroBeats: readonly Beat[] = [
  [0, 212, 0, 0, READY],
  [300, 196, 0, -5, READY],
  [430, 322, 34, 6, STRIKE],
  [740, 338, 0, 2, STRIKE],
  [920, 262, 84, -8, READY],
  [1100, 204, 0, 0, READY],
  [1560, 206, 0, 0, READY],
  [1730, 226, 190, -10, OTHER],
  [2080, 244, 214, 4, OTHER],
  [2300, 208, 0, 0, READY],
  [ROUND_MS, 212, 0, 0, READY],
];
const demonBeats: readonly Beat[] = [
  [0, 446, 0, 0, OTHER],
  [425, 442, 0, 0, OTHER],
  [510, 486, 44, 17, OTHER],
  [790, 500, 0, 10, OTHER],
  [1080, 462, 0, 0, OTHER],
  [1200, 458, 0, 0, READY],
  [1580, 470, 0, 5, READY],
  [1700, 356, 0, -5, STRIKE],
  [2100, 344, 0, -3, STRIKE],
  [2380, 446, 0, 0, OTHER],
  [ROUND_MS, 446, 0, 0, OTHER],
];

/** Attacks with their times, positions, directions and colours. */
const blows = [
  { time: 430, x: 400, y: 760, angle: -24, colour: 0xff9ad8 },
  { time: 1700, x: 262, y: 800, angle: 14, colour: 0xff8a30 },
] as const;
const CUT_MS = 420;
const SHAKE = 13;
const SPARKS = 16;
const FARTHEST = 190;
const FALL = 70;

/** Duel of the hero and the demon. Each attack crosses the whole screen, throws sparks, and shakes the picture. */
export class Duel extends DisplayObject {
  readonly demon = this.addChild(new Fighter(demonBeats, GROUND, true));
  readonly hero = this.addChild(new Fighter(heroBeats, GROUND, false));
  private readonly cuts = blows.map((blow) => this.addLight(drawCut(blow.colour)));
  private readonly sparks = Array.from({ length: SPARKS }, () => this.addLight(drawSpark()));
  private begin = 0;

  start(): void {
    this.begin = Global.now + ENTRANCE_MS;
    tickMgr.add(this.fight, this);
    this.fight();
  }

  private addLight(light: Shape): Shape {
    light.blendMode = 'add';
    light.visible = false;
    return this.addChild(light);
  }

  private fight(): void {
    const time = Math.max(0, Global.now - this.begin) % ROUND_MS;
    this.hero.moveTo(time);
    this.demon.moveTo(time);
    let last = -1;
    for (let index = 0; index < blows.length; index++) {
      const share = (time - blows[index]!.time) / CUT_MS;
      const isSeen = share >= 0 && share < 1;
      if (isSeen) last = index;
      this.cuts[index]!.visible = isSeen;
      if (isSeen) this.cut(index, share);
    }
    if (last < 0) this.rest();
  }

  private cut(index: number, share: number): void {
    const { x, y, angle } = blows[index]!;
    const light = this.cuts[index]!;
    light.x = x;
    light.y = y;
    light.rotation = angle;
    light.scaleX = Math.min(1, 0.3 + 4 * share);
    light.scaleY = (1 - share) ** 2;
    const shake = SHAKE * (1 - share) ** 2;
    this.x = shake * Math.sin(50 * share);
    this.y = shake * Math.cos(41 * share);
    for (let each = 0; each < SPARKS; each++) {
      const spark = this.sparks[each]!;
      spark.visible = true;
      flyApart(spark, each, share, x, y);
    }
  }

  private rest(): void {
    this.x = this.y = 0;
    for (let each = 0; each < SPARKS; each++) this.sparks[each]!.visible = false;
  }

  dispose(): void {
    tickMgr.remove(this.fight, this);
    this.hero.dispose();
    this.demon.dispose();
    this.removedFromParent();
  }
}

/** Moves a spark in its direction, some farther than others, and finally down. */
function flyApart(spark: Shape, index: number, share: number, x: number, y: number): void {
  const angle = (2 * Math.PI * index) / SPARKS;
  const way = FARTHEST * (0.5 + 0.17 * ((index * 5) % 4)) * (1 - (1 - share) ** 2);
  spark.x = x + way * Math.cos(angle);
  spark.y = y + way * Math.sin(angle) + FALL * share * share;
  spark.alpha = 1 - share * share;
}

const drawSpark = (): Shape =>
  new Shape().fillSector(0, 0, 12, 0, 360, 0xffa030, 0.4).fillSector(0, 0, 6, 0, 360, 0xfff0b0);

/** Draws a blade of light with thin ends, wider than any screen. */
function drawCut(colour: number): Shape {
  const cut = new Shape();
  for (const [half, alpha, tone] of [
    [74, 0.3, colour],
    [40, 0.6, colour],
    [16, 1, 0xffffff],
  ] as const) {
    cut.graphics
      .moveTo(-760, 0)
      .quadraticCurveTo(0, -half * 1.6, 760, 0)
      .quadraticCurveTo(0, half * 0.4, -760, 0)
      .fill({ color: tone, alpha });
  }
  return cut;
}
