import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { MapType } from '#tables/map/MapType';
import { getBagIsFull } from '#ui/bag/getBagIsFull';
import { checkMapType } from '#world/map/checkMapType';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';

/** The dungeon that is chosen on the screen of challenges. */
export function chosenDungeon(): { mapType: number; fubenId: number } {
  const { fubenMapType = 0, fubenID = 0 } = singleton(ChallengeFubenProxy);
  return { mapType: fubenMapType, fubenId: fubenID };
}

/** The party is full, and its leader leads it into the chosen dungeon. */
export function enterDungeon(): void {
  const dungeon = chosenDungeon();
  if (dungeon.mapType === MapType.DEFENSE)
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.defenseFubenEnter_C2S(dungeon);
  else getProxySync(ServiceId.TEAM_FUBEN)?.teamFubenEnter_C2S(dungeon);
}

/** Whether the hero has tries left and is strong enough for the chosen dungeon. Otherwise the player is told. */
export function mayGoThere(): boolean {
  const { mapType, fubenId } = chosenDungeon();
  const refusal = singleton(ChallengeFubenProxy).refusalOf(mapType, fubenId);
  if (refusal) showClientTips(refusal);
  return !refusal;
}

/** From a field, and where there is gear to be won, with room for it. */
export const mayLookForParty = (): boolean =>
  checkMapType(true) &&
  !(chosenDungeon().mapType === MapType.TEAM_DUNGEON && getBagIsFull(true)) &&
  mayGoThere();
