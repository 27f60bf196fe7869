import { Core } from '#framework/core/Core';
import type { EntryDTO5 } from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import { ChallengePageId, isOpen } from '../challenge/ChallengePage';

/** State of the kill formation, a fight against waves of monsters. */
export class FormationModel {
  wanshazhenCount = 0;
  wanshazhenRank = 0;
  wanshazhenScore = 0;
  wanshazhenOverTimer = 0;
  wanshazhenBoci = 0;
  rankList: readonly EntryDTO5[] = [];

  /** Number of attempts per day, with the additional ones of the hero's VIP level. */
  get wanshazhenTries(): number {
    const more = $DD.VIP[Core.hero!.vipLevel]?.killFormationCount ?? 0;
    return ($DD.KillFormation[1]?.count ?? 0) + more;
  }

  get wanshazhenTriesLeft(): number {
    return this.wanshazhenTries - this.wanshazhenCount;
  }

  getWanshazhenSteak(): boolean {
    return isOpen(ChallengePageId.FORMATION) && this.wanshazhenTriesLeft > 0;
  }
}
