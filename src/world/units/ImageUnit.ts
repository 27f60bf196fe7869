import type { DisplayObject } from '#engine/display/DisplayObject';
import { resMgr } from '../render/frames/ResMgr';
import { type PartKind, Unit } from './Unit';
import { UnitSetting } from './UnitSetting';

const setting = new UnitSetting();
/** All figures that are on a screen */
const shown = new Set<ImageUnit>();

/** The figure of a unit on a screen, not on the map. Uses the larger pictures, whose names end in "_ui". */
export class ImageUnit extends Unit {
  /** Parts of the figure, from the back to the front. The weapon is behind the body, so that it doesn't cover it. */
  protected override readonly partList: readonly PartKind[] = ['flysword', 'weapon', 'cloth'];

  override initialize(pst: string): void {
    super.initialize(pst, setting);
    shown.add(this);
  }

  set scale(value: number) {
    this.body.scaleX = this.body.scaleY = value;
  }

  /**
   * Adds the figure to a container, on top unless an index is given. A figure that has been added already is only
   * moved.
   */
  addToContainer(container: DisplayObject, x = 0, y = 0, index = container.children.length): void {
    if (!this.body.parent) {
      container.addChildAt(this.body, index);
      this.startRender();
    }
    this.x = x;
    this.y = y;
  }

  removeFromContainer(): void {
    this.removedFromScene();
  }

  protected override $render(): void {
    super.$render();
    // A weapon stays hidden until the body has loaded, or it would hang in the air.
    const weapon = this.resDict.get('weapon');
    if (weapon) weapon.visible = !this.resDict.get('cloth')?.isComing;
  }

  override onRecycle(): void {
    super.onRecycle();
    this.scale = 1;
    shown.delete(this);
    // Releases the large pictures only when no figure is left: others would vanish until theirs have loaded again.
    if (shown.size === 0) resMgr.deleteUnitResFromUI();
  }
}
