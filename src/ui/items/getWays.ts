import { openPanel2 } from '#framework/modules/openPanel';
import { showClientTips } from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';
import { getOpenPage } from '#world/overlayQueue';
import { eventData } from '../main/eventIcons';

/** A way to get an item: a picture with a title, and the screen to open. */
export interface GetWay {
  icon: string;
  title: string;
  screen: number;
  method: string | undefined;
  page: number | undefined;
}

/** Parses the ways to get an item from a table column such as "boss:首领:319:setTab:1|shop:商店:303". */
export function readWays(text: string): GetWay[] {
  if (!text) return [];
  return text.split('|').map((entry) => {
    const [icon, title = '', screen, method, page] = entry.split(':');
    return {
      icon: getResUrl(`${ResPrefix.P}tips/${appendPNG(icon)}`),
      title,
      screen: Number(screen) || 0,
      method: method || undefined,
      page: page ? Number(page) : undefined,
    };
  });
}

const NOT_ON = 2616;

export const isUnlocked = ({ screen, page }: GetWay): boolean =>
  upperLayers.checkModuleOpenByPanelID(screen, page);

/**
 * Opens a screen, whose back button leads to the current one. Returns false if it is locked or its event is not
 * running, and tells the player.
 */
export function openWay(way: GetWay): boolean {
  const { screen, method, page } = way;
  const hasData = eventData.get(screen) ?? (() => true);
  if (isUnlocked(way) && !hasData()) {
    showClientTips(NOT_ON);
    return false;
  }
  return openPanel2(screen, method, page, getOpenPage());
}
