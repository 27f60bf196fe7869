import type { DisplayObject } from '#engine/display/DisplayObject';
import { resMgr } from '../render/frames/ResMgr';
import { type PartKind, Unit } from './Unit';
import { UnitSetting } from './UnitSetting';

const setting = new UnitSetting();
/** All that screens show at the moment. */
const shown = new Set<ImageUnit>();

/** A figure on a screen. It takes the larger pictures, whose names end in "_ui". */
export class ImageUnit extends Unit {
  /** What it carries must not hide it. */
  protected override readonly partList: readonly PartKind[] = ['flysword', 'weapon', 'cloth'];

  override initialize(pst: string): void {
    super.initialize(pst, setting);
    shown.add(this);
  }

  set scale(value: number) {
    this.body.scaleX = this.body.scaleY = value;
  }

  /** On top, unless an index is given. A figure that is there already only moves. */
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
    // A weapon that has loaded before its bearer must not hang in the air.
    const weapon = this.resDict.get('weapon');
    if (weapon) weapon.visible = !this.resDict.get('cloth')?.isComing;
  }

  override onRecycle(): void {
    super.onRecycle();
    this.scale = 1;
    shown.delete(this);
    // Another one would vanish until its pictures have loaded again.
    if (shown.size === 0) resMgr.deleteUnitResFromUI();
  }
}
