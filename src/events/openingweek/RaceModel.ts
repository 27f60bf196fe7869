import type {
  EntryDTO7,
  GiftDTO,
  JinjieDetailInfo_S2C_Msg,
  JinjieDetailInfoDTO,
  UpRankDetailInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import { withoutNulls } from '#framework/values/lists';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { SevenMubiaoGroup } from './SevenMubiaoGroup';

/**
 * State of a race, in which all players compete for the highest value, such as the level of their mount. Also contains
 * its targets and its sale.
 */
export class RaceModel {
  /** Converts the value that a player has reached to text. */
  readonly writeValue: (value: number) => string = formatCNNumber;
  tabs: EntryDTO7[] = [];
  /** Rows of the ranking, each for one place or a range of places. */
  jingjiDetail: JinjieDetailInfoDTO[] = [];
  /** The hero's own place in the ranking; 0 without one. */
  rank = 0;
  myValue = 0;
  label = '';
  /** Text that explains which value counts. "{0}" stands for the value. */
  script = '';
  /** Minimum value that a player needs for a place in the ranking. */
  conditions = 0;
  curMubiao: SevenMubiaoGroup | undefined;
  gift: GiftDTO[] = [];

  takeRanking(data: JinjieDetailInfo_S2C_Msg | UpRankDetailInfo_S2C_Msg): void {
    this.jingjiDetail = withoutNulls(data.info);
    this.rank = data.myRank ?? 0;
    this.myValue = data.myValue2 || (data.myValue ?? 0);
    this.label = data.label ?? '';
    this.script = data.script ?? '';
    this.conditions = data.conditions ?? 0;
  }

  setBought(id: string | undefined, count = 0): void {
    const gift = this.gift.find((each) => each.id === id);
    if (gift) gift.curCount = count;
  }
}
