import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  TribeDonate_S2C_Msg,
  TribeMemberDTO,
  TribeRecommend_S2C_Msg,
} from '#framework/net/messages.generated';
import { withoutNulls } from '#framework/values/lists';
import { CampDB } from '#tables/camp/CampDB';
import { DonationKind } from '#tables/camp/DonateCfg';
import { Office } from '#tables/camp/Office';
import { purse } from '#tables/purse';
import { isCampPartOpen } from './isCampPartOpen';

/** The hero's camp as the server last sent it: members, donations and what the hero may still do today. */
export class CampModel {
  dtoList: TribeMemberDTO[] = [];
  /** Members by role id. */
  dtoDic: Partial<Record<number, TribeMemberDTO>> = {};
  /** The three leaders, by the number of their seat from 1 to 3. */
  leader: Partial<Record<number, TribeMemberDTO>> = {};
  /** Number of deacons. */
  count = 0;
  /** Points earned with donations, which the camp's shop accepts. */
  donateValue = 0;
  donateCoin = 0;
  donateDiamond = 0;
  /** Ids of the claimed donation gifts. */
  rewardIds: number[] = [];
  /** Id of the camp that the server recommends to heroes without one. */
  recommendID = 1;
  reputionList: TribeMemberDTO[] | undefined;
  maxWorship = 0;
  dayWorship = 0;
  /** Time of the next election of the head. */
  time: number | undefined;

  private get db(): CampDB {
    return singleton(CampDB);
  }

  /** The hero's own entry among the members. */
  get own(): TribeMemberDTO | undefined {
    return this.dtoDic[Core.hero!.id];
  }

  get isHead(): boolean {
    return this.own?.position === Office.HEAD;
  }

  get worshipsLeft(): number {
    return Math.max(0, this.maxWorship - this.dayWorship);
  }

  get coinDonationsLeft(): number {
    const { limit = 0 } = this.db.getDonateInfo(DonationKind.COINS) ?? {};
    return Math.max(0, limit - this.donateCoin);
  }

  /** Returns the price of the next donation of diamonds. */
  getDiamondCount(): number {
    const row = this.db.getDonateInfo(DonationKind.DIAMONDS);
    return row?.getPrice(this.donateDiamond + 1)[1] ?? 0;
  }

  /** Returns all members except the three leaders, deacons first. */
  getMemberList(): TribeMemberDTO[] {
    return this.dtoList
      .filter(({ position = 0 }) => position > Office.THIRD)
      .sort((one, other) => one.position! - other.position!);
  }

  // ---- red dots

  /** Returns whether the hero can claim a gift for its donations. */
  rewardSteak(id: number): boolean {
    const { price = Number.POSITIVE_INFINITY } = this.db.getDonateReward(id) ?? {};
    return !this.rewardIds.includes(id) && this.donateValue >= price;
  }

  coinSteak(): boolean {
    const row = this.db.getDonateInfo(DonationKind.COINS);
    return row !== undefined && this.coinDonationsLeft > 0 && purse.canPay(row.getPrice(1));
  }

  allDonateRewardSteak(): boolean {
    if (!isCampPartOpen(ScreenId.CAMP_LOBBY)) return false;
    return this.coinSteak() || this.db.getRewards().some(({ id }) => this.rewardSteak(id));
  }

  updateBossSteak(): boolean {
    return (
      isCampPartOpen(ScreenId.CAMP_BOSS) &&
      this.worshipsLeft > 0 &&
      Object.keys(this.leader).length > 0
    );
  }

  // ---- requests that screens send to the server

  juanxian(kind: number): void {
    getProxySync(ServiceId.TRIBE)?.tribeDonate_C2S({ type: kind });
  }

  reputationlist(): void {
    getProxySync(ServiceId.TRIBE)?.tribePrestigeRank_C2S();
  }

  bossInfo(): void {
    getProxySync(ServiceId.TRIBE)?.tribeMasterInfo_C2S();
  }

  mobai(roleId: number): void {
    getProxySync(ServiceId.TRIBE)?.tribeWorship_C2S({ targerId: roleId });
  }

  tribedeacon(roleId: number, isAppointment: boolean): void {
    getProxySync(ServiceId.TRIBE)?.tribeDeacon_C2S({ targerId: roleId, isAppointment });
  }

  // ---- updates from the server

  setMembers(members: TribeMemberDTO[]): void {
    this.dtoList = members;
    this.dtoDic = {};
    this.leader = {};
    this.count = 0;
    for (const member of members) {
      const { roleId = 0, position = Office.MEMBER } = member;
      this.dtoDic[roleId] = member;
      if (position <= Office.THIRD) this.leader[position] = member;
      if (position === Office.DEACON) this.count++;
    }
  }

  setDonations({ donateValue = 0, goldDonate = 0, diamondDonate = 0 }: Donations): void {
    this.donateValue = donateValue;
    this.donateCoin = goldDonate;
    this.donateDiamond = diamondDonate;
  }

  setRecommended({ tribeId = 1, masterList }: TribeRecommend_S2C_Msg): void {
    this.recommendID = tribeId;
    for (const { key, value } of withoutNulls(masterList)) {
      const camp = this.db.getCamp(key);
      if (camp) camp.leader = value ?? '';
    }
  }
}

type Donations = Omit<TribeDonate_S2C_Msg, 'code'>;
