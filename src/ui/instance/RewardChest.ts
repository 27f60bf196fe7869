import type { Loader } from '#engine/ui/Loader';
import { Global } from '#framework/clock/Global';
import { AniRender } from '#world/render/AniRender';

const SHAKES = 3;
const SHAKE_MS = 60;
const ANGLE = 8;
const SWOLLEN = 1.4;

/** Chest with the rewards of a stage's boss. It shakes, bursts open and disappears. */
export class RewardChest {
  constructor(private readonly picture: Loader) {}

  /** Opens the chest after a delay. Returns how many milliseconds after this delay the contents can appear. */
  open(delay: number): number {
    const { picture } = this;
    this.hide();
    picture.visible = true;
    const shake = Global.getTween(picture).wait(delay);
    for (let times = SHAKES; times-- > 0; ) {
      shake.to({ rotation: ANGLE }, SHAKE_MS).to({ rotation: -ANGLE }, SHAKE_MS);
    }
    shake.to({ rotation: 0, scaleX: SWOLLEN, scaleY: SWOLLEN }, SHAKE_MS).call(this.burst, this);
    return (2 * SHAKES + 1) * SHAKE_MS;
  }

  private burst(): void {
    const { display, x, y, width, height } = this.picture;
    const middle = { x: x + width / 2, y: y + height / 2 };
    AniRender.getAni('powerup', { parent: display.parent!, ...middle, play: true });
    this.hide();
  }

  /** Hides the chest, also in the middle of its animation, because the next fight may have none. */
  hide(): void {
    const { picture } = this;
    Global.removeTweens(picture);
    picture.visible = false;
    picture.rotation = 0;
    picture.scale = 1;
  }
}
