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

/** What everybody has done to the boss, and the hero among them. */
class HarmRanks {
  places: JinjieDetailInfoDTO[] = [];
  /** 0 for none. */
  ownPlace = 0;
  ownHarm = 0;
  /** What the first one looks like. */
  first: RankDTO | undefined;

  take({ info, myRank = 0, myValue = 0, firstInfo }: VQFestivalRank_S2C_Msg): void {
    this.places = withoutNulls(info);
    this.ownPlace = myRank;
    this.ownHarm = myValue;
    this.first = firstInfo;
  }
}

/** A feast of some days around one boss, with bags, targets and a card. */
export class VQFestivalModel {
  activityId = '';
  ui = FIRST_UI;
  title = '挑战';
  cardId = '';
  cardRmb = 0;
  cardName = '';
  moneyId = '';
  /** On the server's clock. */
  endTimeTotal = 0;
  /** False for who looks at it on the day after. */
  isCanDo = true;

  totalCount = 0;
  myCount = 0;
  bossId = '';
  bossCurHp = 0;
  bossMaxHp = 0;
  /** Of the present day, which is the festival's so manieth. */
  endTime = 0;
  curDay = 0;
  /** In seconds. */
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

  /** "help_rule.png" in the folder of this festival. */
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
