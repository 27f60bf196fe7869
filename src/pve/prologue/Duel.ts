import { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { type Sway, SwayingPicture } from '#engine/display/SwayingPicture';
import type { Texture } from '#engine/display/Texture';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';

/** The whole picture, and some more at its sides for when the edge moves inwards. */
const AREA = { x: -42, y: 0, width: 724, height: 1136 };
const ROUND_MS = 2400;

/** How near they are to each other at a share of the round: they draw back, lunge, clash, and are thrown back. */
const beats: readonly (readonly [share: number, nearness: number])[] = [
  [0, 0],
  [0.27, -0.6],
  [0.34, 1],
  [0.39, 1],
  [0.48, -1],
  [0.75, -0.35],
  [1, 0],
];
const [HIT, SPARKS_GONE] = [0.34, 0.54];

const round = { period: ROUND_MS, swing: nearness };
const sways: readonly Sway[] = [
  // The hero leaps, with a shadow on the ground.
  { x: 180, y: 607, halfWidth: 118, halfHeight: 128, rim: 48, dx: 34, dy: 8, ...round },
  { x: 122, y: 800, halfWidth: 46, halfHeight: 8, rim: 34, dx: 24, dy: 0, ...round },
  // The demon's sword reaches as far as the edge.
  { x: 515, y: 630, halfWidth: 168, halfHeight: 175, rim: 48, dx: -20, dy: 0, ...round },
];

/** Where the sword hits. */
const CLASH = { x: 326, y: 660 };
const SPARKS = 14;
const FARTHEST = 150;
const FALL = 40;
const RAYS = 8;

/** The picture in which hero and demon fight: again and again they lunge, clash in sparks, and are thrown back. */
export class Duel extends DisplayObject {
  private readonly picture: SwayingPicture;
  private readonly star = drawStar();
  private readonly sparks = Array.from({ length: SPARKS }, drawSpark);
  private readonly begin = Global.now;

  constructor(texture: Texture) {
    super();
    this.picture = this.addChild(new SwayingPicture(texture, AREA, sways));
    for (const light of [this.star, ...this.sparks]) {
      light.blendMode = 'add';
      this.addChild(light);
    }
    tickMgr.add(this.fight, this);
    this.fight();
  }

  private fight(): void {
    const time = Global.now - this.begin;
    this.picture.sway(time);
    const flown = (((time / ROUND_MS) % 1) - HIT) / (SPARKS_GONE - HIT);
    const isSeen = flown > 0 && flown < 1;
    this.star.visible = isSeen && flown < 0.5;
    this.star.scaleX = this.star.scaleY = 0.5 + 1.6 * flown;
    this.star.alpha = 1 - 2 * flown;
    for (let index = 0; index < SPARKS; index++) {
      const spark = this.sparks[index]!;
      spark.visible = isSeen;
      if (isSeen) flyApart(spark, index, flown);
    }
  }

  dispose(): void {
    tickMgr.remove(this.fight, this);
    this.removedFromParent();
    this.picture.dispose();
  }
}

function nearness(rounds: number): number {
  const share = rounds % 1;
  let next = 1;
  while (beats[next]![0] < share) next++;
  const [from, before] = beats[next - 1]!;
  const [to, after] = beats[next]!;
  const done = (share - from) / (to - from);
  return before + (after - before) * done * done * (3 - 2 * done);
}

/** In all directions, some farther than others, and down in the end. */
function flyApart(spark: Shape, index: number, flown: number): void {
  const angle = (2 * Math.PI * index) / SPARKS;
  const way = FARTHEST * (0.55 + 0.15 * ((index * 5) % 4)) * (1 - (1 - flown) ** 2);
  spark.x = CLASH.x + way * Math.cos(angle);
  spark.y = CLASH.y + way * Math.sin(angle) + FALL * flown * flown;
  spark.alpha = 1 - flown * flown;
}

const drawSpark = (): Shape =>
  new Shape().fillSector(0, 0, 11, 0, 360, 0xffa030, 0.4).fillSector(0, 0, 5.5, 0, 360, 0xfff0b0);

function drawStar(): Shape {
  const star = new Shape()
    .fillSector(0, 0, 64, 0, 360, 0xffc060, 0.35)
    .fillSector(0, 0, 34, 0, 360, 0xffffff, 0.9);
  const corners = Array.from({ length: 2 * RAYS }, (_, index) => {
    const angle = (Math.PI * index) / RAYS;
    const radius = index % 2 ? 24 : 90 + 24 * (index % 4);
    return { x: radius * Math.cos(angle), y: radius * Math.sin(angle) };
  });
  star.fillPolygon(corners, 0xfff4c8, 0.95);
  star.x = CLASH.x;
  star.y = CLASH.y;
  return star;
}
