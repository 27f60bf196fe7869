import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { MapType } from '#tables/map/MapType';
import { getBagIsFull } from '#ui/bag/getBagIsFull';
import { checkMapType } from '#world/map/checkMapType';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';

/** Returns the dungeon selected on the screen of challenges. */
export function chosenDungeon(): { mapType: number; fubenId: number } {
  const { fubenMapType = 0, fubenID = 0 } = singleton(ChallengeFubenProxy);
  return { mapType: fubenMapType, fubenId: fubenID };
}

/** Starts the selected dungeon with a full party. Only its leader can. */
export function enterDungeon(): void {
  const dungeon = chosenDungeon();
  if (dungeon.mapType === MapType.DEFENSE)
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.defenseFubenEnter_C2S(dungeon);
  else getProxySync(ServiceId.TEAM_FUBEN)?.teamFubenEnter_C2S(dungeon);
}

/**
 * Returns whether the hero has attempts left and a sufficient level for the selected dungeon. Shows a message if not.
 */
export function mayGoThere(): boolean {
  const { mapType, fubenId } = chosenDungeon();
  const refusal = singleton(ChallengeFubenProxy).refusalOf(mapType, fubenId);
  if (refusal) showClientTips(refusal);
  return !refusal;
}

/** Returns whether the hero can search for a party: on a field, and with room in the bag if the dungeon drops gear. */
export const mayLookForParty = (): boolean =>
  checkMapType(true) &&
  !(chosenDungeon().mapType === MapType.TEAM_DUNGEON && getBagIsFull(true)) &&
  mayGoThere();
