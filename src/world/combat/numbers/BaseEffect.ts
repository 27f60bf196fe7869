import type { Tween } from '#engine/time/Tween';
import { Global } from '#framework/clock/Global';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { AttackText } from './AttackText';
import type { DmgInfo } from './DmgInfo';

const GAP_MS = 100;

/** Shows the damage numbers of one type of hit one after another, faster if many are waiting */
export abstract class BaseEffect {
  private readonly _infoList: DmgInfo[] = [];
  private readonly spareLabels: AttackText[] = [];
  private _isShow = false;

  /** `font` is the bitmap font of the numbers, `prefix` the text in front of each. */
  constructor(
    private readonly font: string,
    protected readonly prefix: string,
  ) {}

  showEffect(info: DmgInfo): void {
    this._infoList.push(info);
    if (this._isShow) return;
    this._isShow = true;
    this.doTween();
  }

  /** Discards the damage numbers that have not been shown yet. */
  dispose(): void {
    for (const info of this._infoList.splice(0)) info.recycle();
    this._isShow = false;
  }

  /** Places the label and starts its animation. `haste` is the number of waiting labels, and divides the duration. */
  protected abstract move(label: AttackText, info: DmgInfo, haste: number): Tween;

  protected textOf({ dmg }: DmgInfo): string {
    return `${this.prefix}${dmg}`;
  }

  private doTween(): void {
    const haste = this._infoList.length;
    const info = this._infoList.shift();
    if (!info) {
      this._isShow = false;
      return;
    }
    const label = this.spareLabels.pop() ?? new AttackText(this.font);
    label.text = this.textOf(info);
    label.alpha = label.scaleX = label.scaleY = 1;
    layerTree.getLayer(LayerId.EFFECTS)?.addChild(label);
    AttackText.flying.add(label);
    this.move(label, info, haste).call(this.recycle, this, [label]);
    info.recycle();
    Global.callLater(this.doTween, GAP_MS / haste, this);
  }

  private recycle(label: AttackText): void {
    label.removedFromParent();
    AttackText.flying.delete(label);
    this.spareLabels.push(label);
  }
}
