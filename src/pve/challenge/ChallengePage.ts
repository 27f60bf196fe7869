import type { Live } from '#engine/ui/ui';
import { ScreenId } from '#framework/core/ScreenId';
import { upperLayers } from '#framework/upperLayers';
import { MapType } from '#tables/map/MapType';

export type ChallengeSkin = Live<'challengefuben', 'ChallengeFuben'>;

/** The tabs of the screen of challenges. */
export const ChallengePageId = { TOWER: 0, TEAM: 1, FORMATION: 2, DEFENSE: 3 } as const;

/** The tab of a dungeon for parties, by the type of its map. */
export function pageOf(mapType: number | undefined): number | undefined {
  if (mapType === MapType.DEFENSE) return ChallengePageId.DEFENSE;
  return mapType === MapType.TEAM_DUNGEON ? ChallengePageId.TEAM : undefined;
}

/** Whether a tab is unlocked. */
export const isOpen = (page: number): boolean =>
  upperLayers.checkModuleOpenByPanelID(ScreenId.CHALLENGE_FUBEN, page);
