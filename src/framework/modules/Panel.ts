import { DisplayObject } from '#engine/display/DisplayObject';
import { EventDispatcher } from '#engine/EventDispatcher';
import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import { ScreenId } from '../core/ScreenId';
import type { GameLayer } from '../layers/GameLayer';
import { LayerId } from '../layers/LayerId';
import { layerTree } from '../layers/LayerTree';
import { throwError } from '../log/log';
import { maskShape } from './MaskShape';

/** Panels of the main screen that have a fixed order, from back to front. */
const mainScreenOrder: readonly number[] = [
  ScreenId.RED_ENVELOPE_ICON,
  ScreenId.QUIT_BTN_VIEW,
  ScreenId.ACTIVITY,
  ScreenId.MINI_HERO,
  ScreenId.MAIN_TASK,
  ScreenId.LABA,
];

/** Display of a screen in its layer. */
export class Panel extends DisplayObject {
  /** Type of the map that the hero is on. */
  static stateType: number | undefined;
  /** Dispatches "change" to panels that depend on the type of map. */
  static readonly help = new EventDispatcher();

  data: FunctionCfg | undefined;
  moduleID = 0;
  /** Target of the back button: the previous screen and its tab. */
  preModuleId: number | undefined;
  modulePageIndex: number | undefined;
  /**
   * Whether a dark overlay covers everything below the panel. In the layer of the feature screens there always is one.
   */
  hasMaskShape = false;
  /** Opacity of the overlay. Even at 0 it blocks taps on everything below. */
  maskAplha = 0.6;
  /** Index of the open tab, for the help button. */
  panelIndex = 0;
  /**
   * Whether `hide` also stops listening to changes of the map's type. If it doesn't, the panel reappears on the next
   * allowed map.
   */
  isRemoveChangeEvent = true;
  private includes: readonly number[] | undefined;
  private includeFlag = true;

  /** Called when the hero enters a map of another type. */
  static changeState(mapType: number): void {
    if (mapType === Panel.stateType) return;
    Panel.stateType = mapType;
    Panel.help.dispatch('change');
  }

  /** Shows the panel only on maps of these types. */
  includeIn(mapTypes: readonly number[]): void {
    this.includes = mapTypes;
    this.includeFlag = true;
  }

  /** Never shows the panel on maps of these types. */
  includeOut(mapTypes: readonly number[]): void {
    this.includes = mapTypes;
    this.includeFlag = false;
  }

  checkCanShow(): boolean {
    return !this.includes || this.includes.includes(Panel.stateType!) === this.includeFlag;
  }

  /** Shows the panel. Returns false if the map doesn't allow it or its layer doesn't exist. */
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

  /** Hides or shows the panel after a change of the map's type. */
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

  /**
   * Returns the index at which the panel is inserted into its layer: in front of all others, except for the parts of
   * the main screen, which have a fixed order.
   */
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
