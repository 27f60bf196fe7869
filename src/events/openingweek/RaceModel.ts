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

/** A race with its places, targets and sale, as the server last told of them. */
export class RaceModel {
  /** How the places say what somebody has reached. */
  readonly writeValue: (value: number) => string = formatCNNumber;
  tabs: EntryDTO7[] = [];
  /** By place, or by range of places. */
  jingjiDetail: JinjieDetailInfoDTO[] = [];
  /** The hero's own place; 0 for none. */
  rank = 0;
  myValue = 0;
  label = '';
  /** What counts; "{0}" stands for how much. */
  script = '';
  /** Whoever has less has no place. */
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
