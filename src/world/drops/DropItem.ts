import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import type { GoodsDTO } from '#framework/net/messages.generated';
import { getColorValueByIndex } from '#framework/text/colours';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { grid2Map } from '../map/cells';
import { dropSheet } from '../units/atlas/DropSheet';
import type { DropSheetImage } from '../units/atlas/DropSheetImage';
import { DropLabel } from './DropLabel';

const EXPERIENCE = 3;
const ICON_SIZE = 36;
/** An item on the ground that the hero may pick up */
export class DropItem {
  goods!: GoodsDTO;
  cfg: ItemCfg | undefined;
  /** Time from which the hero picks up the item by itself */
  pickupTime = 0;
  /** Whether the item is ready to be picked up: its icon has loaded, or failed to */
  isShown = false;
  icon: DropSheetImage | undefined;
  private readonly label = new DropLabel();

  declare recycle: () => void;

  static get(goods: GoodsDTO, pickupTime: number): DropItem {
    const drop = recyclable(DropItem);
    drop.goods = goods;
    drop.cfg = singleton(GoodsConfigParse).getDaojuConfigByID(goods.templateId);
    drop.pickupTime = pickupTime;
    return drop;
  }

  /**
   * Shows the item with its icon and name. Experience is invisible. If the icon fails to load, the name is shown alone.
   */
  async show(): Promise<void> {
    const { cfg, goods } = this;
    if (cfg && cfg.type !== EXPERIENCE) {
      await dropSheet.addImageAsync(pictureOf(cfg)).catch(() => {});
      // While the icon was loading, the item may have disappeared, and this pooled object may be used for another one.
      if (this.goods !== goods) return;
      this.place(cfg);
    }
    this.isShown = true;
  }

  private place(cfg: ItemCfg): void {
    const { name, rareLevel } = cfg;
    const { label, goods } = this;
    const layer = layerTree.getLayer(LayerId.HALOS)!;
    const { x, y } = grid2Map({ x: goods.x, y: goods.y });
    this.icon = dropSheet.getImage(pictureOf(cfg));
    if (this.icon) Object.assign(layer.addChildAt(this.icon, 0), { x, y });
    label.text = name || 'null name';
    label.textColor = getColorValueByIndex(rareLevel);
    label.show(layer, x + ICON_SIZE / 2, y);
  }

  onRecycle(): void {
    this.goods = undefined!;
    this.cfg = undefined;
    this.isShown = false;
    this.icon?.recycle();
    this.icon = undefined;
    this.label.hide();
  }
}

/**
 * Returns the picture of an item on the ground. Gems, runes and pet gear have one picture for all items of their kind.
 */
const pictureOf = ({ dropUrl, url }: ItemCfg): string => dropUrl || url;
