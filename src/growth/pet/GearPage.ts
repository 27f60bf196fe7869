import type { LiveOf } from '#engine/ui/layout';
import { singleton } from '#framework/core/singleton';
import { UBB } from '#framework/text/UBB';
import { formatCNNumber } from '#framework/values/numberTexts';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { petSlots } from '#tables/pet/composing';
import type { PetEquipVO } from '#tables/pet/PetEquipVO';
import { attributesIn } from '#tables/role/attributesIn';
import { iconOf, updateItemSlot } from '#ui/items/itemSlots';
import { showCount } from '#ui/raising/Cost';
import { PetModel } from './PetModel';
import type { PetPage, PetSkin } from './PetPage';
import type { PetService } from './PetService';
import type { PetEquipItem } from './pet.layout';

const GREEN = 0x029506;
const RED = 0xc01e04;
/** Opacity of the picture in an empty slot. */
const PALE = 0.35;

interface Line {
  name: string;
  value: number;
}

/** Tab of the pet's gear. Three pieces of the same tier merge into one of the next tier. */
export class GearPage implements PetPage {
  /** Index of the selected slot, which is kept when the screen closes. */
  private perIndex = 0;

  constructor(
    private readonly skin: PetSkin,
    private readonly service: PetService,
    private readonly showLook: () => void,
  ) {
    const { m_equipList, m_btn_com } = skin;
    m_equipList.itemRenderer = (index, cell) => this.showCell(petSlots[index]!, cell);
    m_equipList.onItemTap((index) => {
      this.perIndex = index;
      this.showDetails();
    });
    m_btn_com.onClick(this.compose, this);
  }

  private get model(): PetModel {
    return singleton(PetModel);
  }

  private get slot(): number {
    return petSlots[this.perIndex]!;
  }

  show(): void {
    this.showLook();
    this.refresh();
  }

  refresh(): void {
    const { m_equipList, m_zdl } = this.skin;
    m_equipList.count = petSlots.length;
    m_equipList.selectedIndex = this.perIndex;
    const pieces = [...this.model.slotEquip.values()];
    m_zdl.m_txtZdl.text = formatCNNumber(pieces.reduce((sum, { zdl }) => sum + zdl, 0));
    this.showDetails();
  }

  private showCell(slot: number, cell: LiveOf<typeof PetEquipItem>): void {
    const worn = this.model.slotEquip.get(slot);
    updateItemSlot(worn, cell, { showBtn: false });
    cell.m_icon.alpha = worn ? 1 : PALE;
    const [first] = singleton(GoodsConfigParse).getPetEquipByPart(slot);
    if (!worn && first) {
      cell.m_icon.url = iconOf(first);
      cell.m_icon.visible = true;
    }
    cell.m_txt_name.text = (worn?.cfg ?? first)?.name ?? '';
    cell.isShowRedPoint(this.hasDot(slot), true, 0, 0);
  }

  private hasDot(slot: number): boolean {
    return this.model.checkEquipHasCompose(slot) || this.model.checkEquipHasBetter(slot);
  }

  /** Shows the worn piece beside the next one. For an empty slot, shows only the next piece. */
  private showDetails(): void {
    const { skin, slot } = this;
    const worn = this.model.slotEquip.get(slot);
    const { vo: next } = this.model.getVOByPart(slot);
    const hasBoth = worn !== undefined && next !== undefined;
    const now = linesOf(worn ?? next);
    const { m_equipProList, m_equipNextProList } = skin.m_proCom;
    m_equipProList.itemRenderer = (index, line) => {
      const { name, value } = now[index]!;
      line.m_txt_pro.text = `${name}：${formatCNNumber(value)}`;
      line.m_arrow.visible = hasBoth;
    };
    m_equipProList.count = now.length;
    const then = hasBoth ? linesOf(next) : [];
    m_equipNextProList.itemRenderer = (index, line) => {
      const { name, value } = then[index]!;
      const gain = value - (now.find((each) => each.name === name)?.value ?? 0);
      const more = UBB.color(`+${formatCNNumber(gain)}`, GREEN);
      line.m_txt_pro.text = `${name}：${formatCNNumber(value)}  ${more}`;
      line.m_arrow.visible = false;
    };
    m_equipNextProList.count = then.length;
    skin.m_txt_tip1.visible = worn !== undefined;
    skin.m_txt_tip2.visible = hasBoth;
    skin.m_no_equip.visible = worn === undefined;
    skin.m_maxTip.visible = worn !== undefined && next === undefined;
    skin.m_btn_com.enabled = next !== undefined;
    skin.m_btn_com.isShowRedPoint(this.hasDot(slot));
    this.showPrice();
  }

  private showPrice(): void {
    const { m_gearCost, m_txtGearCost, m_gearMade, m_gearMadeIcon, m_txtGearMade } = this.skin;
    const price = this.model.getPrice(this.slot);
    // A piece that is already in the bag is only put on, not merged.
    const isMade = price?.made !== price?.piece;
    this.skin.m_btn_com.title = isMade || !price ? '合成' : '穿戴';
    m_gearCost.visible = price !== undefined;
    if (!price) return;
    const { piece, made, owned, needed } = price;
    showCount(m_txtGearCost, owned, needed, { before: `${piece.getName()} `, short: RED });
    m_gearMade.visible = isMade;
    m_gearMadeIcon.url = iconOf(made.cfg);
    m_txtGearMade.text = made.getName();
  }

  private compose(): void {
    const { slot } = this;
    const equipGuid = this.model.slotEquip.get(slot)?.guid;
    this.service.petEquipUpgrade_C2S(equipGuid === undefined ? { slot } : { equipGuid, slot });
  }
}

/** Returns the lines of text about a piece of gear: its combat power, then its attributes. */
function linesOf(piece: PetEquipVO | undefined): Line[] {
  if (!piece) return [];
  const gains = piece.getBaseProperty();
  return [
    { name: '战力', value: piece.zdl },
    ...attributesIn(gains).map(({ name, describe }) => ({ name: describe, value: gains[name]! })),
  ];
}
