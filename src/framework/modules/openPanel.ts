import { Core } from '../core/Core';
import { facade, toggle } from '../core/Facade';
import { ScreenId } from '../core/ScreenId';
import { showClientTips } from '../tips/SystemTips';
import { upperLayers } from '../upperLayers';

const campModules: readonly number[] = [
  ScreenId.CAMP,
  ScreenId.CAMP_LOBBY,
  ScreenId.TOWER,
  ScreenId.CAMP_FUBEN,
  ScreenId.CAMP_BOSS,
  ScreenId.CAMP_BATTLE,
  ScreenId.CAMP_CALL_BOSS,
];
const marriageModules: readonly number[] = [
  ScreenId.MARRIAGE_HOUSE_SKILL,
  ScreenId.MARRIAGE_TASK,
  ScreenId.MARRIAGE_HOUSE,
  ScreenId.MARRIAGE_FUBEN,
];

/** Opens the target of a link in a table: "303:setTab:2" is a screen, one of its methods and a tab. */
export function openPanel(link: string | undefined, extra?: number): boolean {
  if (!link) return false;
  const [id, method, page] = link.split(':');
  return openPanel2(Number(id), method, page ? Number(page) : undefined, extra);
}

/**
 * Opens a screen, or tells the player why it is locked. The back button then leads to the screen `extra`. If a method
 * of the screen is given, calls it with `page` and `extra`.
 */
export function openPanel2(id: number, method?: string, page?: number, extra?: number): boolean {
  const obstacle = obstacleTo(id, page);
  if (obstacle !== undefined) {
    showClientTips(obstacle);
    return false;
  }
  toggle(id, 1, true, extra);
  if (method) {
    facade.getMediatorShow(id, (screen: Partial<Record<string, Function>>) =>
      screen[method]?.(page, extra),
    );
  }
  return true;
}

function obstacleTo(id: number, page?: number): string | undefined {
  if (id === 0) return '敬请关注精彩活动';
  if (!upperLayers.checkModuleOpenByPanelID(id, page)) return upperLayers.getUnlockText(id, page);
  if (campModules.includes(id) && Core.hero?.camp === '0') return '暂无宗门';
  if (marriageModules.includes(id) && !Core.hero?.dto) return '暂未结婚';
  return undefined;
}
