import { proxyExec } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { RequestLimit } from '#framework/net/RequestLimit';
import { upperLayers } from '#framework/upperLayers';
import { type TitleCondition, TitleParser } from './TitleParser';

const REQUEST_LIMIT_MS = 20_000;

/** Condition: the hero has a certain place in a ranking. */
export class CRankParser extends TitleParser {
  /** Returns whether the condition is met. Requests a missing ranking; until it arrives the answer is no. */
  parser(_row: TitleCondition, type: number, place: number): boolean {
    const own = upperLayers.getSelfRank(type);
    if (own === undefined && RequestLimit.check(type, REQUEST_LIMIT_MS)) {
      proxyExec(ServiceId.RANK, 'getRankInfo_C2S', { type });
    }
    return own === place;
  }
}
