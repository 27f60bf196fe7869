import { escapeMarkup } from '#engine/text/markup';
import { singleton } from '#framework/core/singleton';
import { getColorValueByIndex } from '#framework/text/colours';
import { UBB } from '#framework/text/UBB';
import { DateUtils } from '#framework/time/DateUtils';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { NoticeCfg } from '#tables/texts/NoticeCfg';

/** Returns an announcement's text with its values filled in: player names, a link to an item, the time. */
export function writeNotice(
  { noticeContent, itemIndex, showTime }: NoticeCfg,
  values: readonly string[],
): string {
  const written = values.map((value, place) =>
    place === itemIndex - 1 ? linkToItem(value) : escapeMarkup(value),
  );
  if (showTime) written.push(timeOfDay());
  return noticeContent.replace(/\{(\d+)\}/g, (gap, place) => written[place] ?? gap);
}

function linkToItem(id: string): string {
  const { name = '', rareLevel = 0 } = singleton(GoodsConfigParse).getDaojuConfigByID(id) ?? {};
  const shown = UBB.color(escapeMarkup(`[${name}]`), getColorValueByIndex(rareLevel));
  return `<a href=event:${id}>${UBB.downline(shown)}</a>`;
}

function timeOfDay(): string {
  const now = new Date(DateUtils.serverTime);
  return `${now.getHours()}:${now.getMinutes()}`;
}
