import { DisplayObject } from '#engine/display/DisplayObject';
import { EventDispatcher } from '#engine/EventDispatcher';
import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import { ScreenId } from '../core/ScreenId';
import type { GameLayer } from '../layers/GameLayer';
import { LayerId } from '../layers/LayerId';
import { layerTree } from '../layers/LayerTree';
import { throwError } from '../log/log';
import { maskShape } from './MaskShape';

/** The parts of the main screen that always lie over one another in this order, from the bottom up. */
const mainScreenOrder: readonly number[] = [
  ScreenId.RED_ENVELOPE_ICON,
  ScreenId.QUIT_BTN_VIEW,
  ScreenId.ACTIVITY,
  ScreenId.MINI_HERO,
  ScreenId.MAIN_TASK,
  ScreenId.LABA,
];

/** What a screen shows, as it stands in its layer. */
export class Panel extends DisplayObject {
  /** The type of the map that the hero is on. */
  static stateType: number | undefined;
  /** Tells panels that are bound to map types of a "change". */
  static readonly help = new EventDispatcher();

  data: FunctionCfg | undefined;
  moduleID = 0;
  /** Where the back button leads: the screen before and its page. */
  preModuleId: number | undefined;
  modulePageIndex: number | undefined;
  /** A dark sheet lies under the panel. In the layer of the feature screens it does in any case. */
  hasMaskShape = false;
  /** How dark it is; at 0 it still keeps taps from what lies beneath. */
  maskAplha = 0.6;
  /** The page that the screen shows, for the help button. */
  panelIndex = 0;
  /** Whether `hide` also ends listening to the map. */
  isRemoveChangeEvent = true;
  private includes: readonly number[] | undefined;
  private includeFlag = true;

  /** Called by the map whenever the hero comes to one of another type. */
  static changeState(mapType: number): void {
    if (mapType === Panel.stateType) return;
    Panel.stateType = mapType;
    Panel.help.dispatch('change');
  }

  /** Shows only on maps of these types. */
  includeIn(mapTypes: readonly number[]): void {
    this.includes = mapTypes;
    this.includeFlag = true;
  }

  /** Never shows on maps of these types. */
  includeOut(mapTypes: readonly number[]): void {
    this.includes = mapTypes;
    this.includeFlag = false;
  }

  checkCanShow(): boolean {
    return !this.includes || this.includes.includes(Panel.stateType!) === this.includeFlag;
  }

  /** False when the map does not allow the panel or its layer does not exist. */
  show(): boolean {
    if (!this.data) {
      throwError(`moduleID=${this.moduleID} 没有配置`);
      return false;
    }
    const layer = layerTree.getLayer(this.data.containerID);
    if (!layer || !this.checkCanShow()) return false;
    this.isRemoveChangeEvent = true;
    if (this.includes) Panel.help.on('change', this.changeStageHandler, this);
    layer.addChildAt(this, this.placeIn(layer));
    const mayHaveMask = layer.id === LayerId.OVER_PANELS || layer.id === LayerId.TOP;
    if (layer.id === LayerId.MODAL_PANELS || (mayHaveMask && this.hasMaskShape))
      maskShape.show(this.maskAplha);
    return true;
  }

  hide(): void {
    this.removedFromParent();
    maskShape.refresh();
    if (this.isRemoveChangeEvent) Panel.help.off('change', this.changeStageHandler, this);
  }

  /** The hero has come to a map of another type. A panel that must go comes back where it may. */
  protected changeStageHandler(): void {
    this.toggleState(this.checkCanShow());
  }

  toggleState(canShow: boolean): void {
    if (canShow) {
      this.show();
      return;
    }
    this.isRemoveChangeEvent = false;
    this.hide();
  }

  destroyResSkin(): void {
    Panel.help.off('change', this.changeStageHandler, this);
  }

  /** On top, unless the main screen's own order puts others over it. */
  private placeIn(layer: GameLayer): number {
    const others = layer.children.filter((child) => child !== this);
    const place = mainScreenOrder.indexOf(this.moduleID);
    if (layer.id !== LayerId.MAIN_SCREEN || place < 0) return others.length;
    const above = others.findIndex(
      (child) => mainScreenOrder.indexOf((child as Partial<Panel>).moduleID ?? -1) > place,
    );
    return above < 0 ? others.length : above;
  }
}
