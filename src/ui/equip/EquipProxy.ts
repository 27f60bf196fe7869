import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { EquipDTO, EquipStrongDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import type { ItemCount } from '#tables/columns';
import type { Table } from '#tables/DD';
import { EquipDB } from '#tables/equipment/EquipDB';
import { EquVO } from '#tables/equipment/EquVO';
import { isReached } from '#tables/isReached';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { readPrice } from '#tables/items/readPrice';
import { purse } from '#tables/purse';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { BagProxy } from '../bag/BagProxy';

/**
 * Id of the setting with the order of the equipment slots: "1:3|2:1" puts slot 1 in the third place and slot 2 in the
 * first.
 */
const PART_ORDER = 48;
const STAR_TAB = 2;

/** State of the worn equipment, and comparisons with the bag. */
export class EquipProxy {
  /** Worn equipment, by slot. */
  readonly slotEquips: Partial<Record<number, EquVO>> = {};
  /** Strengthening level and stars of each equipment slot. They stay when the hero puts another piece into the slot. */
  strongData: Partial<Record<number, EquipStrongDTO>> = {};
  /** Whether the server has sent `strongData`. */
  isForgingKnown = false;
  /** Level of the bonus for strengthening all equipment slots. */
  strongLevel = 0;
  starLevel = 0;
  private partOrder?: readonly number[];

  /** Equipment slots in the order in which all screens show them. */
  get equipPartOrder(): readonly number[] {
    this.partOrder ??= readPartOrder();
    return this.partOrder;
  }

  addEquip(record: EquipDTO): void {
    const piece = singleton(GoodsConfigParse).getEquipVOByItemDTO(record);
    if (piece instanceof EquVO) this.slotEquips[record.slot!] = piece;
  }

  changePart(part: number, change: EquipStrongDTO): void {
    this.strongData[part] = { slot: part, level: 0, star: 0, ...this.strongData[part], ...change };
  }

  isWorn({ eqpart, guid }: EquVO): boolean {
    return this.slotEquips[eqpart]?.guid === guid;
  }

  checkEquipCanWear({ cfg }: EquVO): boolean {
    const rebirth = 'transmigration' in cfg ? cfg.transmigration : 0;
    return (!cfg.job || cfg.job === Number(Core.hero!.job)) && isReached(cfg.level, rebirth);
  }

  /** Returns whether a piece is better than the worn one, also if the hero cannot wear it yet. */
  checkEquipIsBetter({ eqpart, zdl }: EquVO): boolean {
    const worn = this.slotEquips[eqpart];
    return !worn || zdl > worn.zdl;
  }

  /** Returns whether a piece gets the green arrow: it is better and the hero can wear it now. */
  isShowZdlUp(piece: EquVO): boolean {
    return this.checkEquipCanWear(piece) && this.checkEquipIsBetter(piece);
  }

  checkEquipHasBetter(part: number): boolean {
    return singleton(BagProxy).gear.some(
      (piece) => piece.eqpart === part && this.isShowZdlUp(piece),
    );
  }

  /** Returns whether the hero can pay for strengthening one of the equipment slots. */
  updateEquipStrengthenSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.EQUIP)) return false;
    const prices = this.nextPrices(singleton(EquipDB).equipStrengthenData, 'level');
    return prices.some((price) => purse.canPay(price));
  }

  /** Returns whether the hero can pay for a star on the first equipment slot that has room for one. */
  updateEquipStarSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.EQUIP, STAR_TAB)) return false;
    const [first] = this.nextPrices(singleton(EquipDB).equipStarsData, 'star');
    return first !== undefined && purse.canPay(first);
  }

  /**
   * Returns the price of the next level or star for each equipment slot that can still get one. Slots that the server
   * leaves out have neither levels nor stars yet.
   */
  private nextPrices(rows: Table<Table<{ price: string }>>, step: 'level' | 'star'): ItemCount[] {
    if (!this.isForgingKnown) return [];
    return Object.entries(rows).flatMap(([part, levels]) => {
      const next = levels![(this.strongData[Number(part)]?.[step] ?? 0) + 1];
      return next ? [readPrice(next.price)] : [];
    });
  }

  getSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.ROLE)) return false;
    return singleton(BagProxy).gear.some((piece) => this.isShowZdlUp(piece));
  }
}

function readPartOrder(): number[] {
  const order: number[] = [];
  for (const entry of ConfigDB.getValue(PART_ORDER)?.split('|') ?? []) {
    const [part, place] = entry.split(':').map(Number);
    order[place! - 1] = part!;
  }
  return order;
}
