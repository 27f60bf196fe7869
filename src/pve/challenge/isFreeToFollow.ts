import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { checkMapType } from '#world/map/checkMapType';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';

/** On a field, alive, and on its way to no other fight: only then others may ask the hero to come with them. */
export function isFreeToFollow(): boolean {
  const isAlone = !Core.isMatching && singleton(ChallengeFubenProxy).teamID === 0;
  return isAlone && checkMapType() && (Core.unitEntity?.unit?.hp ?? 0) > 0;
}
