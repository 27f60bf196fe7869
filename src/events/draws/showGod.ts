import type { Loader } from '#engine/ui/Loader';
import { getResUrl } from '#tables/getResUrl';
import type { ItemVO } from '#tables/items/ItemVO';

interface Card {
  m_frame: Loader;
  m_icon: Loader;
}

/** Shows the god of a card in the frame of its rarity. */
export function showGod({ cfg, rareLevel }: ItemVO, card: Card, packageName: string): void {
  card.m_frame.url = `ui://${packageName}/quality_${rareLevel}`;
  card.m_icon.url = getResUrl(`p/godbook/${cfg.url}.png`);
}
