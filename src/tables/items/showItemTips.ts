import { singleton } from '#framework/core/singleton';
import { getColorValueByIndex } from '#framework/text/colours';
import { UBB } from '#framework/text/UBB';
import { showGainTips } from '#framework/tips/SystemTips';
import { Currency } from './Currency';
import { GoodsConfigParse } from './GoodsConfigParse';

interface Gain {
  itemId: string;
  count: number;
  rareLevel?: number;
}

/** Names and colours of currencies in tips. */
const money: Partial<Record<string, [name: string, colour: number]>> = {
  [Currency.COIN]: ['金币', 0xf9ec7d],
  [Currency.DIAMOND]: ['元宝', 0xf9ec7d],
  [Currency.EXPERIENCE]: ['经验', 0x68e84a],
};

/** Shows a tip about an item that the hero has gained. Items that are used on arrival are left out. */
export function showItemTips(gain: Gain): void {
  const text = textOf(gain);
  if (text) showGainTips(`获得${text}`);
}

function textOf({ itemId, count, rareLevel }: Gain): string | undefined {
  const cfg = singleton(GoodsConfigParse).getDaojuConfigByID(itemId);
  if (!cfg) return undefined;
  const [name, colour] = money[itemId] ?? [];
  if (name) return UBB.color(`${name} +${count}`, colour!);
  if (cfg.autoUse) return undefined;
  const amount = count > 1 ? ` *${count}` : '';
  return UBB.color(cfg.name + amount, getColorValueByIndex(rareLevel || cfg.rareLevel));
}
