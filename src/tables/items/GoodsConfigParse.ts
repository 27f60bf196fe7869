import type { EquipDTO, ItemDTO, RuneDTO } from '#framework/net/messages.generated';
import { withoutNulls } from '#framework/values/lists';
import { copyto } from '#framework/values/objects';
import { BaseDB } from '../BaseDB';
import type { ItemCount } from '../columns';
import type { Table } from '../DD';
import { ArtifactCfg } from '../equipment/ArtifactCfg';
import { EquipmentCfg } from '../equipment/EquipmentCfg';
import { EquVO } from '../equipment/EquVO';
import { GemCfg } from '../equipment/GemCfg';
import { GemVO } from '../equipment/GemVO';
import { PetEquipmentCfg } from '../pet/PetEquipmentCfg';
import { PetEquipVO } from '../pet/PetEquipVO';
import { GodRuneCfg } from '../rune/GodRuneCfg';
import { GodRuneVO } from '../rune/GodRuneVO';
import type { ItemCfg } from './ItemCfg';
import { ItemVO } from './ItemVO';

type ItemId = string | number;

/** Index of all items that a bag can contain, from six tables. Creates all item objects. */
export class GoodsConfigParse extends BaseDB {
  private readonly items = this.table('Item');
  private readonly equips = this.table('Equipment');
  private readonly runes = this.table('GodRune');
  private readonly petEquips = this.table('PetEquipment');
  private readonly gems = this.table('Gem');
  private readonly godEquips = this.table('Artifact');
  /** All items by id. If several tables contain the same id, the item of the last one is kept. */
  readonly allItems: Table<ItemCfg> = Object.assign(
    Object.create(null),
    this.equips,
    this.items,
    this.runes,
    this.petEquips,
    this.gems,
    this.godEquips,
  );
  readonly maxPetEquipLevel = Math.max(0, ...this.rows('PetEquipment').map(({ level }) => level));

  getDaojuConfigByID(id: ItemId): ItemCfg | undefined {
    return this.allItems[id];
  }

  isEquip(id: ItemId): boolean {
    return id in this.equips;
  }

  isItem(id: ItemId): boolean {
    return id in this.items;
  }

  isGem(id: ItemId): boolean {
    return id in this.gems;
  }

  isRune(id: ItemId): boolean {
    return id in this.runes;
  }

  isPetEquip(id: ItemId): boolean {
    return id in this.petEquips;
  }

  isGodEquip(id: ItemId): boolean {
    return id in this.godEquips;
  }

  getAllRuneItems(): Table<GodRuneCfg> {
    return this.runes;
  }

  getPetEquipByPart(part: number): PetEquipmentCfg[] {
    return this.rows('PetEquipment').filter(({ equipPart }) => equipPart === part);
  }

  getGodEquipByPartAndLevel(part: number, level = 1): ArtifactCfg | undefined {
    const wanted = Math.max(1, level);
    return this.rows('Artifact').find((row) => row.equipPart === part && row.level === wanted);
  }

  /** Returns the pet gear for a slot and level. Above the highest level, returns the last piece for the slot. */
  getPetEquiptByPartAndLevel(part: number, level: number): PetEquipVO | undefined {
    const pieces = this.getPetEquipByPart(part);
    const piece = pieces.find((row) => row.level === level) ?? pieces.at(-1);
    return piece && new PetEquipVO(piece);
  }

  getItemVOByItemDTO(record: ItemDTO): ItemVO | undefined {
    const cfg = this.allItems[record.itemId ?? ''];
    return cfg && filled(createItem(cfg), record);
  }

  getItemsByItemDTOs(records?: readonly (ItemDTO | null)[]): (ItemVO | undefined)[] {
    return withoutNulls(records).map((record) => this.getItemVOByItemDTO(record));
  }

  /** Creates a piece of equipment that the hero or the pet wears. */
  getEquipVOByItemDTO(record: EquipDTO): EquVO | PetEquipVO | undefined {
    const cfg = this.allItems[record.equipId ?? ''];
    const piece = cfg && createItem(cfg);
    const isWearable = piece instanceof EquVO || piece instanceof PetEquipVO;
    return isWearable ? filled(piece, record) : undefined;
  }

  getRuneVOByItemDTO(record: RuneDTO): GodRuneVO | undefined {
    const cfg = this.runes[record.runeId ?? ''];
    return cfg && filled(new GodRuneVO(cfg), record);
  }

  getGemVOByItemDTO(id: ItemId): GemVO | undefined {
    const cfg = this.gems[id];
    return cfg && new GemVO(cfg);
  }

  /** Creates an item of a reward or price from id, count, whether it is bound, and time of expiry. */
  getItemVOByArr([itemId, count, bind, expireTime]: ItemCount): ItemVO | undefined {
    const cfg = this.allItems[itemId];
    return cfg && filled(createItem(cfg), { itemId, count, bind, expireTime });
  }

  /** Creates an item from a text such as "10002:5": the fields of an `ItemCount`, separated by colons. */
  getItemVOByStr(text: string): ItemVO | undefined {
    const [id = '', ...numbers] = text.split(':');
    return this.getItemVOByArr([id, ...numbers.map(Number)] as unknown as ItemCount);
  }

  /** Creates the items of a list. Unknown items leave an empty element. */
  getItemsByArr(entries: readonly ItemCount[]): (ItemVO | undefined)[] {
    return entries.map((entry) => this.getItemVOByArr(entry));
  }

  getItemsByStr(text: string | undefined, separator = ';'): (ItemVO | undefined)[] {
    return text ? text.split(separator).map((entry) => this.getItemVOByStr(entry)) : [];
  }
}

function createItem(cfg: ItemCfg): ItemVO {
  if (cfg instanceof EquipmentCfg || cfg instanceof ArtifactCfg) return new EquVO(cfg);
  if (cfg instanceof GodRuneCfg) return new GodRuneVO(cfg);
  if (cfg instanceof PetEquipmentCfg) return new PetEquipVO(cfg);
  if (cfg instanceof GemCfg) return new GemVO(cfg);
  return new ItemVO(cfg);
}

/** Copies the fields of a server record to an item, except those that its table row determines. */
function filled<Item extends ItemVO<any>>(item: Item, record: object): Item {
  copyto(record, item);
  return item;
}
