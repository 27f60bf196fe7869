import { ticker } from '#engine/time/ticker';
import type { List } from '#engine/ui/List';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { formatCNNumber } from '#framework/values/numberTexts';
import { EquipmentCfg } from '#tables/equipment/EquipmentCfg';
import { EquVO } from '#tables/equipment/EquVO';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { ItemVO } from '#tables/items/ItemVO';
import { UseKind } from '#tables/items/UseKind';
import { PetEquipVO } from '#tables/pet/PetEquipVO';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { upperFeatures } from '#world/upperFeatures';
import { BagProxy } from '../bag/BagProxy';
import type { BagService } from '../bag/BagService';
import { EquipProxy } from '../equip/EquipProxy';
import type { EquipService } from '../equip/EquipService';
import { type GetWay, openWay, readWays } from './getWays';
import { isUpgrade } from './isUpgrade';
import { factsOf, type ItemFacts } from './itemFacts';
import { updateItemSlot2 } from './itemSlots';
import { useItem } from './useItem';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.ITEMTIPS]: ItemtipsMediator;
  }
}

/** Type of items whose description has a placeholder for their count. */
const COUNT_IN_TEXT = 7;

/** Popup with the description of an item and its actions. Any tap closes it. */
export class ItemtipsMediator extends screen('itemtip', 'itemtip', {
  hasMaskShape: true,
  maskAplha: 0,
}) {
  @d_dependProxy(ServiceId.BAG) bag!: BagService;
  @d_dependProxy(ServiceId.EQUIP) equip!: EquipService;
  /** The described item; undefined if the popup describes an item only by its table row. */
  private item: ItemVO | undefined;
  private mapId = 0;
  private isFromBag = false;
  private blocks: ItemFacts['blocks'] = [];
  private ways: GetWay[] = [];

  override afterAllReady(): void {
    const { m_descList, m_tujing, m_btnUse, m_btnTihuan, m_btnHuishou } = this.skin;
    m_descList.itemRenderer = (index, block) => {
      const { title, lines } = this.blocks[index]!;
      block.m_txtTitle.text = title;
      showLines(block.m_shuxingList, lines);
      block.m_line.visible = index < this.blocks.length - 1;
    };
    m_tujing.m_wayList.itemRenderer = (index, way) => {
      const { icon, title } = this.ways[index]!;
      way.m_icon.url = icon;
      way.m_title.text = title;
    };
    m_tujing.m_wayList.onItemTap((index) => {
      if (openWay(this.ways[index]!)) this.close();
    });
    m_btnUse.onClick(this.itemUse, this);
    m_btnTihuan.onClick(this.zhuangbeiTihuan, this);
    m_btnHuishou.onClick(this.zhuangbeiHuishou, this);
  }

  /** Opens the popup. The tap that has opened it is still being handled and must not close it again. */
  override awake(): void {
    this.mapId = Core.mapId;
    ticker.callAtFrameEnd(this.watchTaps, this);
  }

  private watchTaps(): void {
    if (this.view.stage) resizeMgr.stage.on('tap', this.close, this);
  }

  override sleep(): void {
    resizeMgr.stage.off('tap', this.close, this);
    this.item = undefined;
  }

  // ---- description of the item

  updateItemInfo(item: ItemVO, fromBag = false, showBtn = false, showWay = false): void {
    this.updateItemInfo2(item.cfg, item.count, item);
    this.item = item;
    this.isFromBag = fromBag && !(item instanceof PetEquipVO);
    this.showActions(item, showBtn);
    if (this.isFromBag || showWay) this.showWays(item.cfg);
  }

  updateItemInfo2(cfg: ItemCfg, count = 0, item?: ItemVO): void {
    const { skin } = this;
    const { level, blocks, power } = factsOf(cfg, item);
    this.item = undefined;
    this.blocks = blocks;
    skin.m_bg2.url = `ui://itemtip/itemtipsBg${cfg.rareLevel || 1}`;
    skin.m_txtName.text = cfg.name;
    skin.m_txt1.text = level;
    skin.m_zdl.visible = power !== undefined;
    skin.m_zdl.m_txtZdl.text = formatCNNumber(power ?? 0);
    updateItemSlot2(cfg, skin.m_item, 0, { tips: false });
    skin.m_descList.count = blocks.length;
    const isCounted = cfg.itemType === COUNT_IN_TEXT;
    skin.m_desc.m_txtDesc.text = isCounted
      ? cfg.describe.replace('{0}', String(count))
      : cfg.describe;
    skin.m_desc.visible = cfg.describe !== '';
    skin.m_tujing.visible = false;
    skin.m_zdlUp.visible = false;
    for (const button of [skin.m_btnUse, skin.m_btnTihuan, skin.m_btnHuishou]) {
      button.visible = false;
    }
  }

  private showWays({ getUrl }: ItemCfg): void {
    this.ways = readWays(getUrl);
    this.skin.m_tujing.visible = this.ways.length > 0;
    this.skin.m_tujing.m_wayList.count = this.ways.length;
  }

  // ---- buttons for the item

  private showActions(item: ItemVO, showBtn: boolean): void {
    const { m_btnUse, m_btnTihuan, m_btnHuishou, m_zdlUp } = this.skin;
    m_btnUse.title = item instanceof GodRuneVO ? '替换' : '使用';
    if (item instanceof EquVO) {
      m_btnTihuan.visible = this.isFromBag;
      m_btnHuishou.visible = this.isFromBag;
      m_zdlUp.visible = this.isFromBag && isUpgrade(item);
      m_btnTihuan.enabled = canWear(item);
    } else if (item instanceof GodRuneVO) m_btnUse.visible = showBtn;
    else if (!(item instanceof PetEquipVO)) m_btnUse.visible = this.canUse(item);
  }

  private canUse({ cfg }: ItemVO): boolean {
    if (cfg.type === UseKind.LOCKED_BOX) return true;
    return this.isFromBag && (Boolean(cfg.useUrl) || singleton(BagProxy).isCanUse(cfg.type));
  }

  private itemUse(): void {
    const item = this.item!;
    this.close();
    useItem(item);
  }

  private zhuangbeiTihuan(): void {
    const item = this.item as EquVO;
    if (item.cfg instanceof EquipmentCfg) this.equip.roleEquipReplace_C2S({ guid: item.guid! });
    else upperFeatures.godEquips?.artifactReplace_C2S({ slot: item.eqpart });
    this.close();
  }

  private zhuangbeiHuishou(): void {
    this.bag.equipRecycle_C2S({ guidList: [this.item!.guid!] });
    this.close();
  }

  // ---- changes that close the popup

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    const { item } = this;
    if (!item || !this.isFromBag) return;
    if (singleton(BagProxy).getItemVOsByItemID(item.cfg.id).length === 0) this.close();
  }

  /** Closes the popup on another map. After a reconnect the hero enters the same map again, which keeps it open. */
  @d_interest(Events.MAP_ENTERED)
  protected mapEntered(): void {
    if (Core.mapId !== this.mapId) this.close();
  }
}

const canWear = (piece: EquVO): boolean =>
  piece.cfg instanceof EquipmentCfg
    ? singleton(EquipProxy).checkEquipCanWear(piece)
    : isUpgrade(piece);

function showLines(list: List<any>, lines: readonly string[]): void {
  list.itemRenderer = (index, line) => {
    line.m_txtStr.text = lines[index]!;
  };
  list.count = lines.length;
}
