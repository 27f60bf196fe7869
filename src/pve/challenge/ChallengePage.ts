import type { Live } from '#engine/ui/ui';
import { ScreenId } from '#framework/core/ScreenId';
import { upperLayers } from '#framework/upperLayers';
import { MapType } from '#tables/map/MapType';

export type ChallengeSkin = Live<'challengefuben', 'ChallengeFuben'>;

/** Indexes of the tabs on the screen of challenges. */
export const ChallengePageId = { TOWER: 0, TEAM: 1, FORMATION: 2, DEFENSE: 3 } as const;

/** Returns the tab of a party dungeon by its map type. */
export function pageOf(mapType: number | undefined): number | undefined {
  if (mapType === MapType.DEFENSE) return ChallengePageId.DEFENSE;
  return mapType === MapType.TEAM_DUNGEON ? ChallengePageId.TEAM : undefined;
}

/** Returns whether a tab is unlocked. */
export const isOpen = (page: number): boolean =>
  upperLayers.checkModuleOpenByPanelID(ScreenId.CHALLENGE_FUBEN, page);
