import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { checkMapType } from '#world/map/checkMapType';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';

/** Returns whether others may invite the hero: it is alive, on a field, and not about to enter another fight. */
export function isFreeToFollow(): boolean {
  const isAlone = !Core.isMatching && singleton(ChallengeFubenProxy).teamID === 0;
  return isAlone && checkMapType() && (Core.unitEntity?.unit?.hp ?? 0) > 0;
}
