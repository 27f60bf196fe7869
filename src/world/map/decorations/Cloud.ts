import type { Point } from '#engine/geometry';
import { getTween } from '#engine/time/Tween';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { random2 } from '#framework/values/numbers';
import { Image } from '../../render/Image';
import { DecorateElement } from './DecorateElement';
import type { Ground } from './DecorateElementMgr';

interface Look {
  /** Start of the pictures' names, which end with a number below `count` */
  name: string;
  count: number;
  scale: readonly [from: number, to: number];
}

/** Clouds far below the map, and mist above it */
export const cloudLooks: Record<Ground, Look> = {
  far: { name: 'yun', count: 3, scale: [1.4, 2.2] },
  near: { name: 'wu', count: 2, scale: [2, 4] },
};

const LEG_MS = [10_000, 20_000] as const;
/** Distance from the view at which a cloud is removed, in pixels */
const MARGIN = 64;

/** A cloud that drifts to the left over its part of the map, again and again */
export class Cloud extends DecorateElement {
  /** Picture of the cloud. Exists only while the cloud is on the map. */
  private picture!: Image;
  private readonly source: string;
  private readonly scale: number;
  /** Size of the cloud on the screen, in pixels */
  private readonly size = { width: 0, height: 0 };

  constructor(home: Readonly<Point>, { name, count, scale }: Look) {
    super(home);
    this.source = `cloud@sheet#${name}${Math.floor(Math.random() * count)}`;
    this.scale = random2(...scale);
    this.alpha = 0.8;
    this.on('removedFromStage', () => this.picture.recycle());
  }

  protected override start(): void {
    this.picture = this.addChild(Image.get());
    this.picture.load(this.source, this.appear, this);
  }

  private appear(): void {
    const { picture, size, scale } = this;
    if (!this.stage) return;
    size.width = picture.width * scale;
    size.height = picture.height * scale;
    picture.scaleX = picture.scaleY = scale;
    picture.x = -size.width / 2;
    picture.y = -size.height;
    this.beginLeg();
  }

  /** Lets the cloud start to the right of the view, where it can't be seen yet. */
  private beginLeg(): void {
    const { home, size, view } = this;
    const half = resizeMgr.stage.width / 2;
    this.x = Math.max(home.x + half, view.x + view.width + size.width / 2);
    const end = Math.max(home.x - half - size.width, -size.width);
    this.drift(end, Math.round(random2(...LEG_MS)));
  }

  private drift(x: number, duration: number): void {
    getTween(this, { onStep: () => this.checkSight() })
      .to({ x }, duration)
      .call(() => {
        if (this.isSeen()) this.drift(x - resizeMgr.stage.width, duration);
        else this.beginLeg();
      });
  }

  private isSeen(): boolean {
    const { x, size, view } = this;
    return x + size.width / 2 > view.x && x - size.width / 2 < view.x + view.width;
  }

  private checkSight(): void {
    const { x, y, view } = this;
    const { width, height } = this.size;
    const isNear =
      x > view.x - MARGIN - width &&
      x < view.x + view.width + MARGIN + width &&
      y > view.y - MARGIN - height &&
      y < view.y + view.height + MARGIN + 2 * height;
    if (!isNear) this.removedFromParent();
  }
}
