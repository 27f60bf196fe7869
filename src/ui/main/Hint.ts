import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';
import { layerTree } from '#framework/layers/LayerTree';
import type { Mediator } from '#framework/modules/Mediator';

const SWING_MS = 700;

interface Spot {
  x: number;
  y: number;
}

/** A hint that moves to and fro beside a button. */
export class Hint {
  private isWanted = false;

  constructor(
    private readonly screen: Mediator<any>,
    private readonly part: UIObject,
    /** Returns the start and the end of the movement, in the screen's coordinates. */
    private readonly way: () => readonly [Spot, Spot],
    /** Layer above the other screens in which the hint is shown. By default it is a part of its own screen. */
    private readonly layer?: number,
  ) {
    part.visible = false;
  }

  get isShown(): boolean {
    return this.isWanted;
  }

  show(isWanted: boolean): void {
    if (isWanted === this.isWanted) return;
    this.isWanted = isWanted;
    this.place();
  }

  /** Places the hint. To be called when the screen opens, closes or changes its size. */
  place(): void {
    const { part, screen, layer } = this;
    Global.removeTweens(part);
    part.visible = this.isWanted && screen.view.stage !== null;
    if (!part.visible) return;
    const scale = layer === undefined ? 1 : screen.skin.scaleX;
    const [start, turn] = this.way().map(({ x, y }) => ({ x: x * scale, y: y * scale }));
    if (layer !== undefined) {
      layerTree.getLayer(layer)?.addChild(part.display);
      part.scale = scale;
    }
    Object.assign(part, start);
    Global.getTween(part, { loop: true })
      .to({ ...turn! }, SWING_MS)
      .to({ ...start! }, SWING_MS);
  }
}
