import { Bitmap } from '#engine/display/Bitmap';
import { Shape } from '#engine/display/Shape';
import { type Sway, SwayingPicture } from '#engine/display/SwayingPicture';
import type { Loader } from '#engine/ui/Loader';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';

/** Area of the picture with both riders and their trails. */
const AREA = { x: 30, y: 420, width: 640, height: 448 };

/** Returns the swaying parts of a rider: the whole figure, hair and clothes. */
const rider = (x: number, y: number, size: number, period: number): Sway[] => {
  const at = (across: number, down: number, halfWidth: number, halfHeight: number) => ({
    x: x + across * size,
    y: y + down * size,
    halfWidth: halfWidth * size,
    halfHeight: halfHeight * size,
  });
  return [
    { ...at(2, 2, 32, 62), rim: 18 * size, dx: 0, dy: 3.2 * size, period },
    { ...at(-24, -8, 3, 14), rim: 18 * size, dx: 2 * size, dy: 0.6 * size, period: 900, lag: 0.3 },
    { ...at(-24, 34, 6, 8), rim: 18 * size, dx: 2 * size, dy: 1.2 * size, period: 760, lag: 0.35 },
  ];
};

const sways = [...rider(244, 648, 1.9, 2900), ...rider(506, 640, 2.6, 3400)];

/** Trail of light behind a sword: a curve from its tail to its end. */
interface Trail {
  from: readonly [x: number, y: number];
  bend: readonly [x: number, y: number];
  to: readonly [x: number, y: number];
}

const trails: readonly Trail[] = [
  { from: [186, 737], bend: [52, 742], to: [-108, 638] },
  // Trail of light that ends at the feet of the other rider
  { from: [430, 772], bend: [357, 774], to: [278, 752] },
];
const GLINTS = 5;
const FLIGHT_MS = 1700;

/**
 * Animation of the heroes in the loading picture: they rise and sink, hair and clothes flutter, and light runs along
 * their trails.
 */
export class FlyingRiders {
  private picture: SwayingPicture | undefined;
  private readonly glints = trails.flatMap(() => Array.from({ length: GLINTS }, newGlint));

  constructor(private readonly background: Loader) {
    background.on('loaded', this.show, this);
  }

  /** Starts the animation when the picture has loaded, unless the player has gone on by then. */
  show(): void {
    const { content } = this.background;
    this.hide();
    if (!(content instanceof Bitmap) || !content.texture || !content.stage) return;
    this.picture = content.addChild(new SwayingPicture(content.texture, AREA, sways));
    for (const glint of this.glints) this.picture.addChild(glint);
    tickMgr.add(this.ride, this);
  }

  hide(): void {
    tickMgr.remove(this.ride, this);
    this.picture?.removeChildren();
    this.picture?.dispose();
    this.picture = undefined;
  }

  private ride(): void {
    const { now } = Global;
    this.picture!.sway(now);
    for (let index = 0; index < this.glints.length; index++) {
      const way = (now / FLIGHT_MS + index / GLINTS) % 1;
      runDown(trails[Math.floor(index / GLINTS)]!, way, this.glints[index]!);
    }
  }
}

function newGlint(): Shape {
  const glint = new Shape()
    .fillSector(0, 0, 9, 0, 360, 0xbfe9ff, 0.3)
    .fillSector(0, 0, 5, 0, 360, 0xffffff, 0.8);
  glint.scaleX = 5;
  glint.scaleY = 0.6;
  glint.blendMode = 'add';
  return glint;
}

function runDown(trail: Trail, way: number, glint: Shape): void {
  glint.x = placeOn(trail, way, 0);
  glint.y = placeOn(trail, way, 1);
  glint.rotation = (Math.atan2(slopeOn(trail, way, 1), slopeOn(trail, way, 0)) * 180) / Math.PI;
  glint.alpha = Math.sin(Math.PI * way);
}

function placeOn({ from, bend, to }: Trail, way: number, axis: 0 | 1): number {
  const back = 1 - way;
  return back * back * from[axis] + 2 * back * way * bend[axis] + way * way * to[axis];
}

const slopeOn = ({ from, bend, to }: Trail, way: number, axis: 0 | 1): number =>
  (1 - way) * (bend[axis] - from[axis]) + way * (to[axis] - bend[axis]);
