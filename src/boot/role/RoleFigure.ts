import type { DisplayObject } from '#engine/display/DisplayObject';
import { type HeroLook, heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';

/** Figure of a hero on a screen, facing the player. */
export class RoleFigure {
  private unit: ImageUnit | undefined;

  show(parent: DisplayObject, look: HeroLook, scale = 1): void {
    this.hide();
    this.unit = heroFigure(look);
    this.unit.scale = scale;
    this.unit.addToContainer(parent);
  }

  hide(): void {
    this.unit?.recycle();
    this.unit = undefined;
  }
}
