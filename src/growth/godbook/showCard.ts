import type { Loader } from '#engine/ui/Loader';
import { getResUrl } from '#tables/getResUrl';
import type { GodbookCfg } from '#tables/godbook/GodbookCfg';

interface Card {
  m_bg: Loader;
  m_icon: Loader;
  m_rare: Loader;
}

/** Shows a god's picture in the frame of its rarity. The picture of a god that is not awakened is grey. */
export function showCard({ icon, quality }: GodbookCfg, card: Card, isAwake: boolean): void {
  const suffix = isAwake ? '' : '_gray';
  card.m_icon.url = getResUrl(`p/godbook/${icon}${suffix}.png`);
  card.m_bg.url = `ui://godbook/quality_${quality}${suffix}`;
  card.m_rare.url = `ui://godbook/rare_${quality}`;
}
