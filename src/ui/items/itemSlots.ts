import type { Loader } from '#engine/ui/Loader';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import type { UITextField } from '#engine/ui/UITextField';
import { getColorValueByIndex } from '#framework/text/colours';
import { appendItemUrl } from '#framework/util/resourceNames';
import { EquipmentCfg } from '#tables/equipment/EquipmentCfg';
import { getResUrl } from '#tables/getResUrl';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { ItemVO } from '#tables/items/ItemVO';
import { GodRuneCfg } from '#tables/rune/GodRuneCfg';
import { AniRender } from '#world/render/AniRender';
import { openItemTips, type TipsOptions } from './openItemTips';

/*
 * Shows items in slots. A slot is any component with some of these parts:
 *
 * - `itemBg` and `icon`: the frame, by rarity, and the picture, which takes the taps;
 * - `txtCount`: the count; `txtName`: the name; `txtZhuansheng`: the name in the colour of the rarity;
 * - `txt_count`: "3/5" of a cost, or "x5".
 */

export interface SlotOptions extends Pick<TipsOptions, 'showBtn'> {
  /** Whether a tap opens the item's description. */
  tips?: boolean;
  /** Whether a light runs round rare items. */
  effect?: boolean;
}

interface Content {
  itemData?: ItemVO | ItemCfg | undefined;
  tips?: TipsOptions;
  /** Name of the light round the frame. `itemEff` is the id of the running light effect. */
  light?: string | undefined;
  itemEff?: number | undefined;
}

const SQUARE = { frame: 'itembg', effect: 'rareitem' };
const ROUND = { frame: 'itemRoundbg', effect: 'rarecircle' };
/** Size of the frames for which the lights are drawn. */
const FRAME_SIZE = 88;
const RARE = 4;
const ENOUGH = 0x00ff33;
const TOO_FEW = 0xff0000;

const contents = new WeakMap<UIComponent, Content>();

/** Shows an item with its count, or an empty slot. */
export function updateItemSlot(
  item: ItemVO | undefined,
  slot: UIComponent,
  options?: SlotOptions,
): void {
  contentOf(slot).itemData = item;
  updateItemSlot2(item?.cfg, slot, item?.count, options);
}

/** Shows an item, given as its table row, with a count. Without a row the slot is empty. */
export function updateItemSlot2(
  row: ItemCfg | undefined,
  slot: UIComponent,
  count = 0,
  options?: SlotOptions,
): void {
  updateSlot(row, slot, count, SQUARE, options);
}

export function updateRoundSlot(
  item: ItemVO | ItemCfg,
  slot: UIComponent,
  count = 0,
  options?: SlotOptions,
): void {
  contentOf(slot).itemData = item;
  updateSlot(rowOf(item), slot, count, ROUND, options);
}

/** Shows a needed item with a text such as "3/5": the owned and the needed number. */
export function updateNeedSlot(
  cost: ItemVO,
  slot: UIComponent,
  owned: number,
  { tips = true, frame = true } = {},
): void {
  const parts = partsOf(slot);
  const { txt_count, itemBg } = parts;
  const needed = cost.count ?? 0;
  if (txt_count) {
    txt_count.text = `${owned}/${needed}`;
    txt_count.color = owned >= needed ? ENOUGH : TOO_FEW;
  }
  showPicture(cost.cfg, parts);
  if (itemBg) itemBg.visible = frame;
  Object.assign(contentOf(slot), { itemData: cost, tips: { showBtn: true, showWay: true } });
  takeTaps(slot, tips);
}

export function updateItemSlot30(item: ItemVO, slot: UIComponent, tips = true): void {
  const parts = partsOf(slot);
  const { txt_count } = parts;
  if (txt_count) {
    txt_count.text = `x${item.count}`;
    txt_count.color = getColorValueByIndex(item.rareLevel);
  }
  showPicture(item.cfg, parts);
  Object.assign(contentOf(slot), { itemData: item, tips: { showBtn: true } });
  takeTaps(slot, tips);
}

/** Shows a reward, with a description but without actions. */
export function updateRewardSlot(item: ItemVO | undefined, slot: UIComponent): void {
  const parts = partsOf(slot);
  const { txtCount, txtZhuansheng } = parts;
  const colour = getColorValueByIndex(item?.rareLevel ?? 0);
  showPicture(item?.cfg, parts);
  showCount(item?.cfg, parts, item?.count);
  if (txtCount) txtCount.color = colour;
  if (!txtZhuansheng) return;
  txtZhuansheng.visible = item !== undefined;
  txtZhuansheng.text = item?.getName() ?? '';
  txtZhuansheng.color = colour;
}

function updateSlot(
  row: ItemCfg | undefined,
  slot: UIComponent,
  count: number,
  shape: typeof SQUARE,
  { tips = true, effect = true, showBtn = true }: SlotOptions = {},
): void {
  const parts = partsOf(slot);
  if (parts.txtName) parts.txtName.text = row?.name ?? '';
  showPicture(row, parts, shape.frame);
  showCount(row, parts, count);
  const isRare = row !== undefined && row.rareLevel >= RARE;
  showEffect(slot, isRare && effect ? shape.effect + row.rareLevel : undefined);
  const content = contentOf(slot);
  const shown = content.itemData;
  // If the slot already shows an item with this row, the item is kept, because its description contains more than the
  // row's.
  const keepsItem = shown instanceof ItemVO && shown.cfg === row;
  Object.assign(content, { itemData: keepsItem ? shown : row, tips: { count, showBtn } });
  takeTaps(slot, tips);
}

// ---- parts of a slot

type SlotParts = ReturnType<typeof partsOf>;

function partsOf(slot: UIComponent) {
  const part = <T extends UIObject>(name: string) => slot.getChild(name) as T | undefined;
  return {
    itemBg: part<Loader>('itemBg'),
    icon: part<Loader>('icon'),
    txtCount: part<UITextField>('txtCount'),
    txt_count: part<UITextField>('txt_count'),
    txtName: part<UITextField>('txtName'),
    txtZhuansheng: part<UITextField>('txtZhuansheng'),
  };
}

function showPicture(
  row: ItemCfg | undefined,
  { itemBg, icon }: SlotParts,
  frame = SQUARE.frame,
): void {
  // Rarity 0 uses the frame of rarity 1.
  if (itemBg) itemBg.url = `ui://lib/${frame}${row?.rareLevel || 1}`;
  if (!icon) return;
  icon.visible = row !== undefined;
  if (row) icon.url = iconOf(row);
}

/** Returns the path of an item's picture. */
export function iconOf({ isSyncLoad, url }: ItemCfg): string {
  if (!isSyncLoad) return getResUrl(appendItemUrl(url));
  return `ui://${url.includes('/') ? '' : 'lib/'}${url}`;
}

/** Shows the count, which equipment and runes do not have. */
function showCount(row: ItemCfg | undefined, { txtCount }: SlotParts, count = 0): void {
  if (!txtCount) return;
  const isSingle = row instanceof EquipmentCfg || row instanceof GodRuneCfg;
  txtCount.visible = row !== undefined && !isSingle && count > 0;
  txtCount.text = String(count);
}

/**
 * Shows the light round a slot. A light that is already running goes on, so that lists can be refilled while they
 * scroll. Removing the slot from the screen ends its light, so a new one starts when it returns.
 */
function showEffect(slot: UIComponent, key: string | undefined): void {
  const content = contentOf(slot);
  const running = AniRender.getRunningAni(content.itemEff ?? 0);
  content.light = key;
  if (running && running.aniInfo.key === key) return;
  running?.recycle();
  if (slot.display.stage) content.itemEff = startEffect(slot, key);
}

function startEffect(slot: UIComponent, key: string | undefined): number | undefined {
  const { itemBg: frame = slot, icon = slot } = partsOf(slot);
  const isInside = frame !== slot;
  const effect = AniRender.getAni(key, {
    parent: slot.display,
    childIdx: slot.display.children.indexOf(icon.display) + 1,
    x: (isInside ? frame.x : 0) + (frame.width * frame.scaleX) / 2,
    y: (isInside ? frame.y : 0) + (frame.height * frame.scaleY) / 2,
    scale: (frame.width * frame.scaleX) / FRAME_SIZE,
    play: true,
  });
  return effect?.guid;
}

// ---- taps on a slot

function takeTaps(slot: UIComponent, tips: boolean): void {
  const target = partsOf(slot).icon ?? slot;
  if (tips) target.onClick(showTips, slot);
  else target.offClick(showTips, slot);
}

function showTips(this: UIComponent): void {
  const { itemData, tips } = contentOf(this);
  if (itemData) openItemTips(itemData, tips);
}

// ---- contents of a slot

function contentOf(slot: UIComponent): Content {
  let content = contents.get(slot);
  if (!content) {
    content = {};
    contents.set(slot, content);
    slot.on('addedToStage', light, slot);
  }
  return content;
}

function light(this: UIComponent): void {
  showEffect(this, contentOf(this).light);
}

const rowOf = (item: ItemVO | ItemCfg): ItemCfg => (item instanceof ItemVO ? item.cfg : item);
