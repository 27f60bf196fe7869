import { Bitmap } from '#engine/display/Bitmap';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import type { Texture } from '#engine/display/Texture';
import { TextureRegion } from '#engine/display/TextureRegion';
import { FIGHTER } from './fighterCell';

/** Indexes of a fighter's pictures. */
export const Pose = { READY: 0, STRIKE: 1, OTHER: 2 } as const;

/**
 * Position, lean and pose of a fighter at a certain time of the duel, which repeats itself. `lift` is the height above
 * the ground.
 */
export type Beat = readonly [
  time: number,
  x: number,
  lift: number,
  lean: number,
  pose: (typeof Pose)[keyof typeof Pose],
];

const POSES = 3;
const SIZE = 1.1;
/** Pale copies that follow a fighter who dashes, each with its delay in milliseconds and its opacity */
const trail = [
  [45, 0.34],
  [90, 0.16],
] as const;
const DASH = 14;

/** A figure in the last picture of the introduction, which moves through a list of poses. */
export class Fighter extends DisplayObject {
  private readonly poses: readonly TextureRegion[];
  private readonly shadow = this.addChild(new Shape());
  private readonly ghosts = trail.map(() => this.addChild(new Bitmap()));
  private readonly body = this.addChild(new Bitmap());

  constructor(
    private readonly beats: readonly Beat[],
    private readonly ground: number,
    private readonly looksLeft: boolean,
  ) {
    super();
    const { width, height, foot } = FIGHTER;
    this.poses = Array.from({ length: POSES }, (_, pose) => {
      const region = new TextureRegion({ x: pose * width, y: 0, width, height });
      region.anchorX = foot.x;
      region.anchorY = foot.y;
      return region;
    });
    this.shadow.graphics.ellipse(0, 0, 92, 20).fill({ color: 0x140e28, alpha: 0.45 });
    this.shadow.y = ground;
    this.shadow.visible = false;
  }

  /** Sets the pictures, which may load after the fight has begun. */
  set pictures(texture: Texture | null) {
    for (const pose of this.poses) pose.source = texture;
    this.shadow.visible = texture !== null;
  }

  moveTo(time: number): void {
    const { body, shadow, ghosts } = this;
    this.place(body, time);
    shadow.x = body.x;
    shadow.scaleX = shadow.scaleY = 1 - (this.ground - body.y) / 400;
    for (let index = 0; index < ghosts.length; index++) {
      const ghost = ghosts[index]!;
      const [later, alpha] = trail[index]!;
      this.place(ghost, Math.max(0, time - later));
      ghost.alpha = Math.abs(ghost.x - body.x) > DASH ? alpha : 0;
    }
  }

  private place(picture: Bitmap, time: number): void {
    const { beats } = this;
    let next = 1;
    while (next < beats.length - 1 && beats[next]![0] <= time) next++;
    const before = beats[next - 1]!;
    const after = beats[next]!;
    const share = Math.min(1, (time - before[0]) / (after[0] - before[0]));
    const done = share * share * (3 - 2 * share);
    picture.x = before[1] + (after[1] - before[1]) * done;
    picture.y = this.ground - before[2] - (after[2] - before[2]) * done;
    picture.rotation = before[3] + (after[3] - before[3]) * done;
    picture.scaleY = SIZE;
    picture.scaleX = this.looksLeft ? -SIZE : SIZE;
    picture.texture = this.poses[after[4]]!;
  }

  dispose(): void {
    this.pictures = null;
    this.removedFromParent();
  }
}
