import { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { quartIn } from '#engine/time/ease';
import { getTween, removeTweens } from '#engine/time/Tween';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { RAD_TO_DEG } from '#framework/values/numbers';
import { AniRender } from '../render/AniRender';

const CLOSE_MS = 500;
const CLOSED_MS = 500;
const OPEN_MS = 600;
/** Time until the player sees the centre of the new map. The curtain opens slowly at first. */
const VISIBLE_AFTER_MS = CLOSE_MS + CLOSED_MS + 0.75 * OPEN_MS;

/** Flash of light along the edge at which the curtain splits */
const FLASH = 'change_scene';

/** Curtain that closes over the old map, and splits in two above the new one. It blocks all touches. */
export class MapEffect {
  private readonly curtain = new DisplayObject();
  private readonly upper = new Shape();
  private readonly lower = new Shape();
  private seenFrom = 0;

  constructor() {
    this.curtain.addChild(this.upper);
    this.curtain.addChild(this.lower);
  }

  /** Milliseconds until the player sees the new map */
  get timeLeft(): number {
    return Math.max(0, this.seenFrom - Global.now);
  }

  show(): void {
    this.seenFrom = Global.now + VISIBLE_AFTER_MS;
    const { stage } = resizeMgr;
    const { width, height } = stage;
    this.draw(width, height);
    stage.addChild(this.curtain);
    // Plays the flash unseen while the curtain closes. This loads its pictures, which would otherwise arrive too late.
    AniRender.getAni(FLASH, { play: true });
    for (const half of [this.upper, this.lower]) {
      removeTweens(half);
      half.y = 0;
      half.alpha = 0;
      const way = half === this.upper ? -height : height;
      getTween(half)
        .to({ alpha: 1 }, CLOSE_MS)
        .wait(CLOSED_MS)
        .to({ y: way, alpha: 0.3 }, OPEN_MS, quartIn);
    }
    getTween(this.curtain, undefined, true)
      .wait(CLOSE_MS)
      .call(this.cut, this)
      .wait(CLOSED_MS + OPEN_MS)
      .call(this.end, this);
  }

  /** Draws both halves of the curtain. The edge between them rises to the right. */
  private draw(width: number, height: number): void {
    const left = (height >> 1) + (height >> 3);
    const right = (height >> 1) - (height >> 3);
    const edge = [
      { x: width, y: right },
      { x: 0, y: left },
    ];
    this.upper.clear().fillPolygon([{ x: 0, y: 0 }, { x: width, y: 0 }, ...edge], 0);
    this.lower.clear().fillPolygon([{ x: 0, y: height }, { x: width, y: height }, ...edge], 0);
    this.curtain.hitArea = { x: 0, y: 0, width, height };
  }

  private cut(): void {
    const { width, height } = resizeMgr.stage;
    const ani = AniRender.getAni(FLASH, {
      parent: this.curtain,
      x: width / 2,
      y: (height + 6) / 2,
      play: true,
    });
    if (ani) ani.display.rotation = -Math.atan((2 * (height >> 3)) / width) * RAD_TO_DEG;
  }

  private end(): void {
    this.curtain.removedFromParent();
    dispatch(Events.MAP_EFFECT_FINISHED);
  }
}
