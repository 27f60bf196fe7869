import { singleton } from '#framework/core/singleton';
import type {
  JinjieDetailInfoDTO,
  RankDTO,
  VQFestivalBagInfoDTO,
  VQFestivalDetailInfo_S2C_Msg,
  VQFestivalGetInfo_S2C_Msg,
  VQFestivalRank_S2C_Msg,
  VQFestivalTargetInfoDTO,
} from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { MonsterCfg } from '#tables/map/MonsterCfg';

const FIRST_UI = '20201022';

/** A ranking of players by damage to the boss. */
class HarmRanks {
  places: JinjieDetailInfoDTO[] = [];
  /** The hero's own place in the ranking; 0 without one. */
  ownPlace = 0;
  ownHarm = 0;
  /** Data of the player in first place, from which the screen draws its figure. */
  first: RankDTO | undefined;

  take({ info, myRank = 0, myValue = 0, firstInfo }: VQFestivalRank_S2C_Msg): void {
    this.places = withoutNulls(info);
    this.ownPlace = myRank;
    this.ownHarm = myValue;
    this.first = firstInfo;
  }
}

/** State of the festival: boss, bags, targets and card. */
export class VQFestivalModel {
  activityId = '';
  ui = FIRST_UI;
  title = '挑战';
  cardId = '';
  cardRmb = 0;
  cardName = '';
  moneyId = '';
  /** End time of the festival on the server's clock. */
  endTimeTotal = 0;
  /** Whether players can still take part. False on the day after the festival, when only its screen remains. */
  isCanDo = true;

  totalCount = 0;
  myCount = 0;
  bossId = '';
  bossCurHp = 0;
  bossMaxHp = 0;
  /** End of the festival's current day on the server's clock. */
  endTime = 0;
  curDay = 0;
  /** Duration of a fight in seconds. */
  battleTime = 0;
  hasCard = false;
  userMoney = 0;

  readonly total = new HarmRanks();
  readonly daily = new HarmRanks();
  targetDatas: VQFestivalTargetInfoDTO[] = [];
  bagDatas: VQFestivalBagInfoDTO[] = [];

  get bossData(): MonsterCfg | undefined {
    return $DD.Monster[this.bossId];
  }

  /** Returns the path of a picture such as "help_rule.png" for this festival. */
  picture(name: string): string {
    return getResUrl(`a/${this.ui}/${name}`);
  }

  takeInfo(info: VQFestivalGetInfo_S2C_Msg): void {
    this.activityId = info.activityId ?? '';
    this.ui = info.ui || FIRST_UI;
    this.title = info.title || '挑战';
    this.cardId = info.card ?? '';
    this.cardRmb = info.rmb ?? 0;
    this.cardName = singleton(GoodsConfigParse).getDaojuConfigByID(this.cardId)?.name ?? '双倍卡';
    this.moneyId = info.money ?? '';
    this.totalCount = info.bossCount ?? 0;
    this.endTimeTotal = info.endTimeTotal ?? 0;
    this.isCanDo = this.endTimeTotal >= DateUtils.serverTime;
  }

  takeDay(info: VQFestivalDetailInfo_S2C_Msg): void {
    this.bossId = info.boss ?? '';
    this.bossCurHp = info.bossHp ?? 0;
    this.bossMaxHp = info.maxHp ?? 0;
    this.hasCard = info.hasCard ?? false;
    this.myCount = info.myCount ?? 0;
    this.userMoney = info.myMoney ?? 0;
    this.endTime = info.endTime ?? 0;
    this.curDay = info.curDay ?? 0;
    this.totalCount = info.bossCount ?? 0;
    this.battleTime = info.time ?? 0;
  }
}
