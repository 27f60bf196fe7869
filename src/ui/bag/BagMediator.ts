import type { Button } from '#engine/ui/Button';
import type { UIComponent } from '#engine/ui/UIComponent';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getLimitDes } from '#framework/tips/getLimitDes';
import { $DD } from '#tables/DD';
import { EquipmentCfg } from '#tables/equipment/EquipmentCfg';
import { EquVO } from '#tables/equipment/EquVO';
import type { BackpackCfg } from '#tables/items/BackpackCfg';
import { BagType } from '#tables/items/BagType';
import type { ItemVO } from '#tables/items/ItemVO';
import { PartEffects } from '#world/render/PartEffects';
import { Badge } from '../badges/badges';
import { isUpgrade } from '../items/isUpgrade';
import { iconOf } from '../items/itemSlots';
import { openItemTips } from '../items/openItemTips';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { BagProxy } from './BagProxy';
import { compareInBag } from './bagOrder';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.BAG]: BagMediator;
  }
}

const LEAST_CELLS = 35;
const ROW = { cells: 5, height: 122 };
const LONGEST_NAME = 6;
/** Lowest rarity of items with a light effect round their frame. */
const MIN_EFFECT_RARITY = 4;
const FRAME_CENTRE = { x: 57, y: 47 };

/** Type of items that a tab shows in addition to those of its own bag. */
const guests: Partial<Record<number, number>> = {
  [BagType.PROPS]: BagType.PET_EQUIPMENT,
  [BagType.EQUIPMENT]: BagType.GOD_EQUIPMENT,
};

/**
 * Screen of the hero's bags, with a tab for each. Four lists on top of each other draw the cells: all frames, then all
 * light effects, pictures and texts. The player scrolls the pictures, and the other lists follow.
 */
export class BagMediator extends screen('bag', 'Bag') {
  override neverRecycle = true;
  private items: ItemVO[] = [];
  private readonly lights = new PartEffects();

  override afterAllReady(): void {
    const { skin } = this;
    const { m_tab, m_iconList, m_btn1, m_btn2, m_btn3, m_btn4, m_btnHuishou, m_panelTop } = skin;
    this._btnArr = [m_btn1, m_btn2, m_btn3, m_btn4];
    const help = new ModuleStateHelp(this.name as number);
    this.moduleHelp = help;
    help.vavezReg('btn_close', m_panelTop.m_btnClose);
    help.vavezReg('btn_huishou', m_btnHuishou);
    help.vavezReg('3', m_btn3);
    this.registBadgeIcon(m_btnHuishou, [Badge.BAG_RECYCLE]);
    this.drawCells();
    m_iconList.pane.on('scroll', this.followPictures, this);
    m_iconList.onItemTap((index) => this.tell(index));
    m_tab.on('change', this.turnTab, this);
    m_btnHuishou.onClick(this.openHuishou, this);
  }

  override awake(): void {
    this.items = [];
    this.updateBagItem();
  }

  override onPanelSizeChanged(): void {
    this.updateBagItem();
  }

  override sleep(): void {
    this.lights.stop();
    toggle(ScreenId.RECOVERY, -1);
  }

  openHuishou(): void {
    toggle(ScreenId.RECOVERY, 1);
  }

  // ---- chosen tab

  private get bag(): BackpackCfg {
    return bagOfTab(this.skin.m_tab.index);
  }

  private turnTab(): void {
    this.skin.m_iconList.pane.contentY = 0;
    this.items = [];
    this.updateBagItem();
    this.followPictures();
  }

  /** Shows the bag's items. New items follow the others, so that nothing moves away from the player's finger. */
  @d_interest(Events.BAG_CHANGED)
  protected updateBagItem(): void {
    const { m_list, m_effList, m_iconList, m_txtList, m_txtCount } = this.skin;
    const { id, defaultNum } = this.bag;
    const store = singleton(BagProxy);
    const places = new Map(this.items.map(({ guid }, index) => [guid, index]));
    const placeOf = ({ guid }: ItemVO) => places.get(guid) ?? places.size;
    this.items = typesOf(id)
      .flatMap((type) => store.getItemListByType(type))
      .sort((a, b) => placeOf(a) - placeOf(b) || compareInBag(a, b));
    const cells = Math.max(LEAST_CELLS, cellsThatFill(m_list.height), this.items.length);
    for (const list of [m_list, m_effList, m_iconList, m_txtList]) list.count = cells;
    m_txtCount.text = `${this.items.length}/${defaultNum}`;
    this.showTabDots();
  }

  @d_interest(Events.EQUIPS_CHANGED)
  @d_interest(Events.GOD_EQUIP_CHANGED)
  protected equipsChanged(): void {
    if (this.bag.id === BagType.EQUIPMENT) this.updateBagItem();
  }

  // ---- cells with the items

  private drawCells(): void {
    const { m_list, m_effList, m_iconList, m_txtList } = this.skin;
    m_list.itemRenderer = (index, cell) => {
      cell.m_itemBg.url = `ui://lib/itembg${this.items[index]?.rareLevel || 1}`;
    };
    m_effList.itemRenderer = (index, cell) => {
      const { rareLevel = 0 } = this.items[index] ?? {};
      this.lights.show(
        cell,
        rareLevel < MIN_EFFECT_RARITY ? undefined : `rareitem${rareLevel}`,
        FRAME_CENTRE,
      );
    };
    m_iconList.itemRenderer = (index, cell) => {
      const item = this.items[index];
      cell.m_icon.visible = item !== undefined;
      if (item) cell.m_icon.url = iconOf(item.cfg);
      showDot(cell, item !== undefined && singleton(BagProxy).checkItemSteak(item.guid!));
    };
    m_txtList.itemRenderer = (index, cell) => {
      const item = this.items[index];
      const isGear = item instanceof EquVO;
      cell.m_txtName.text = item ? captionOf(item) : '';
      cell.m_txtCount.text = item && !isGear ? String(item.count) : '';
      cell.m_zdlUp.visible = item !== undefined && isUpgrade(item);
    };
  }

  private followPictures(): void {
    const { m_list, m_effList, m_iconList, m_txtList } = this.skin;
    const { contentY } = m_iconList.pane;
    for (const list of [m_list, m_effList, m_txtList]) list.pane.contentY = contentY;
  }

  private tell(index: number): void {
    const item = this.items[index];
    if (item) openItemTips(item, { fromBag: true });
  }

  // ---- red dots

  @d_interest(Events.VIP_CHANGED)
  @d_interest(Events.HERO_LEVEL_CHANGED)
  @d_interest(Events.HERO_MONEY_CHANGED)
  protected showTabDots(): void {
    const store = singleton(BagProxy);
    this._btnArr.forEach((button, tab) => {
      const isDue = typesOf(bagOfTab(tab).id).some((type) => store.checkBagTypeSteak(type));
      showDot(button, isDue);
    });
    this.skin.m_iconList.refresh();
  }
}

/** Returns the number of cells that fill the page, also on a tall phone. */
const cellsThatFill = (height: number): number => ROW.cells * Math.ceil(height / ROW.height);

const typesOf = (bagType: number): number[] => [bagType, guests[bagType] ?? []].flat();

/** Returns the bag of a tab. Each bag's row contains the position of its tab. */
const bagOfTab = (tab: number): BackpackCfg =>
  Object.values($DD.Backpack).find((row) => row!.position === tab + 1)!;

function captionOf({ cfg }: ItemVO): string {
  if (cfg instanceof EquipmentCfg) return getLimitDes(cfg.level, cfg.transmigration);
  // Long names lose their prefix, which names the rarity: the frame shows it, too. The end of the name must stay,
  // because it contains the number of a fragment.
  const name = cfg.name.length > LONGEST_NAME ? cfg.name.replace(/^.·/, '') : cfg.name;
  return name.slice(0, LONGEST_NAME);
}

function showDot(part: UIComponent | Button, isDue: boolean): void {
  if (isDue) part.showRedPoint();
  else part.hideRedPoint();
}
