import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  PushOneJoinTribe_S2C_Msg,
  TribeDeacon_C2S_Msg,
  TribeDeacon_S2C_Msg,
  TribeDonate_C2S_Msg,
  TribeDonate_S2C_Msg,
  TribeDonateReward_C2S_Msg,
  TribeDonateReward_S2C_Msg,
  TribeGetInfo_S2C_Msg,
  Tribejoin_C2S_Msg,
  Tribejoin_S2C_Msg,
  TribeMasterInfo_S2C_Msg,
  TribeMemberDTO,
  TribePrestigeRank_S2C_Msg,
  TribeRecommend_S2C_Msg,
  TribeWorship_C2S_Msg,
  TribeWorship_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { CampDB } from '#tables/camp/CampDB';
import { Office } from '#tables/camp/Office';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { FightController } from '#world/units/FightController';
import { NameColour } from '#world/units/head/UnitTitlePanel';
import { withCampDungeon } from '../campdungeon/withCampDungeon';
import { CampModel } from './CampModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.TRIBE]: TribeService;
  }
}
declare module '#framework/core/EventData' {
  interface EventData {
    /** The member who was worshipped. */
    [Events.CAMP_WORSHIP_DONE]: TribeMemberDTO | undefined;
    /** The member whose office has changed. */
    [Events.CAMP_DEACON_CHANGED]: TribeMemberDTO | undefined;
  }
}

export class TribeService extends withCampDungeon(Service) {
  private get model(): CampModel {
    return singleton(CampModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1850, this.tribeGetInfo_S2C);
    this.onReply(1851, this.tribejoin_S2C);
    this.onReply(1852, this.pushOneJoinTribe_S2C);
    this.onReply(1853, this.tribeRecommend_S2C);
    this.onReply(1854, this.tribeDonate_S2C);
    this.onReply(1855, this.tribeDonateReward_S2C);
    this.onReply(1856, this.tribePrestigeRank_S2C);
    this.onReply(1857, this.tribeMasterInfo_S2C);
    this.onReply(1858, this.tribeWorship_S2C);
    this.onReply(1859, this.tribeDeacon_S2C);
  }

  // ---- joining a camp

  tribeRecommend_C2S(): void {
    this.send(1853);
  }

  private tribeRecommend_S2C({ data }: NetData<TribeRecommend_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.setRecommended(data);
    dispatch(Events.CAMP_RECOMMEND_RECEIVED);
  }

  tribejoin_C2S(request: Tribejoin_C2S_Msg): void {
    this.ask(1851, request);
  }

  private tribejoin_S2C({ data }: NetData<Tribejoin_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { id, realname } = Core.hero!;
    Core.hero!.camp = String(data.tribeId);
    updateUnitName(id, data.tribeId, NameColour.OWN, realname);
    this.tribeGetInfo_C2S();
    this.tribeALLBoss_C2S();
    this.tribeMasterInfo_C2S();
    toggle(ScreenId.CAMP, 1);
  }

  /** Updates the name of another player on the map who has joined a camp. */
  private pushOneJoinTribe_S2C({ data }: NetData<PushOneJoinTribe_S2C_Msg>): void {
    if (data.roleId !== Core.hero!.id) updateUnitName(data.roleId, data.tribeId, NameColour.OTHERS);
  }

  // ---- members of the camp

  tribeGetInfo_C2S(): void {
    this.send(1850);
  }

  private tribeGetInfo_S2C({ data }: NetData<TribeGetInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.setMembers(withoutNulls(data.dtoList));
    this.model.setDonations(data);
    this.model.rewardIds = withoutNulls(data.rewardIds);
    dispatch(Events.CAMP_INFO_CHANGED);
  }

  tribePrestigeRank_C2S(): void {
    this.send(1856);
  }

  private tribePrestigeRank_S2C({ data }: NetData<TribePrestigeRank_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.reputionList = withoutNulls(data.members);
    dispatch(Events.CAMP_PRESTIGE_RANK_RECEIVED);
  }

  // ---- donations

  tribeDonate_C2S(request: TribeDonate_C2S_Msg): void {
    this.ask(1854, request);
  }

  private tribeDonate_S2C({ data }: NetData<TribeDonate_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const before = this.model.donateValue;
    this.model.setDonations(data);
    const gain = this.model.donateValue - before;
    const goods = singleton(GoodsConfigParse);
    if (gain !== 0) showGetRewards([goods.getItemVOByArr([Currency.CONTRIBUTION, gain])]);
    dispatch(Events.CAMP_DONATION_CHANGED);
  }

  tribeDonateReward_C2S(request: TribeDonateReward_C2S_Msg): void {
    this.ask(1855, request);
  }

  private tribeDonateReward_S2C({ data }: NetData<TribeDonateReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const claimed = withoutNulls(data.rewardIds);
    const claimedNow = claimed.find((id) => !this.model.rewardIds.includes(id));
    const reward = singleton(CampDB).getDonateReward(claimedNow ?? 0);
    showGetRewards(singleton(GoodsConfigParse).getItemsByStr(reward?.rewards));
    this.model.rewardIds = claimed;
    dispatch(Events.CAMP_DONATION_CHANGED);
  }

  // ---- leaders of the camp

  tribeMasterInfo_C2S(): void {
    this.send(1857);
  }

  private tribeMasterInfo_S2C({ data }: NetData<TribeMasterInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { model } = this;
    model.maxWorship = singleton(CampDB).maxWorship;
    model.dayWorship = data.dayWorship ?? 0;
    model.time = data.time;
    model.setMembers(withoutNulls(data.members));
    dispatch(Events.CAMP_LEADERS_CHANGED);
  }

  tribeWorship_C2S(request: TribeWorship_C2S_Msg): void {
    this.ask(1858, request);
  }

  private tribeWorship_S2C({ data }: NetData<TribeWorship_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { roleId = 0, worship = 0 } = data.targerDto ?? {};
    this.model.dayWorship = data.dayWorship ?? 0;
    const leader = this.model.dtoDic[roleId];
    if (leader) leader.worship = worship;
    const { worshipReward } = singleton(CampDB);
    showGetRewards(singleton(GoodsConfigParse).getItemsByStr(worshipReward, '|'));
    dispatch(Events.CAMP_WORSHIP_DONE, leader);
  }

  tribeDeacon_C2S(request: TribeDeacon_C2S_Msg): void {
    this.ask(1859, request);
  }

  private tribeDeacon_S2C({ data }: NetData<TribeDeacon_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { targerId = 0, position = Office.MEMBER } = data;
    const member = this.model.dtoDic[targerId];
    if (member) member.position = position;
    this.model.count += position === Office.DEACON ? 1 : -1;
    dispatch(Events.CAMP_DEACON_CHANGED, member);
  }
}

/** Rebuilds the name above a unit, which starts with the name of its camp. */
function updateUnitName(roleId: number, camp: number, colour: number, name?: string): void {
  const unit = singleton(FightController).getEntity(roleId);
  if (!unit) return;
  unit.camp = String(camp);
  unit.setName(name ?? unit.getName(), colour);
}
