import { escapeMarkup } from '#engine/text/markup';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  AcceptInvitation_S2C_Msg,
  DefenseFubenAddBuff_S2C_Msg,
  DefenseFubenEnter_S2C_Msg,
  DefenseFubenGetInfo_S2C_Msg,
  DefenseFubenNext_S2C_Msg,
  DefenseFubenResult_S2C_Msg,
  DefenseFubenRoleDamage_S2C_Msg,
  DefenseFubenRoleRevive_C2S_Msg,
  DefenseFubenRoleRevive_S2C_Msg,
  DefenseFubenUseBuff_C2S_Msg,
  DefenseFubenUseBuff_S2C_Msg,
  InvitingFriend_C2S_Msg,
  InvitingFriend_S2C_Msg,
  KickingOutMembers_C2S_Msg,
  KickingOutMembers_S2C_Msg,
  ReceiveInvitation_S2C_Msg,
  StartMatching_C2S_Msg,
  StartMatching_S2C_Msg,
  StopMatching_S2C_Msg,
  TeamExit_S2C_Msg,
  UpdateTeam_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { DateUtils } from '#framework/time/DateUtils';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { withoutNulls } from '#framework/values/lists';
import { FriendModel } from '#social/friends/FriendModel';
import { $DD } from '#tables/DD';
import { ChallengeFubenDB } from '#tables/dungeon/ChallengeFubenDB';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { queueInvitation } from '#ui/alert/queueInvitation';
import { Fights } from '#ui/instance/Fights';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import { isOpen, pageOf } from './ChallengePage';
import { DefenseFight } from './DefenseFight';
import { isFreeToFollow } from './isFreeToFollow';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.CHALLENGE_FUBEN]: ChallengeFubenService;
  }
}

const IS_MATCHING = 1;
export const Matching = { COMPANIONS: 1, OPPONENTS: 2 } as const;
const MATCHING_MS = 10_000;
const DEPARTURE_MS = 3000;
const INVITATION_SECONDS = 10;
const INVITED_MS = 60_000;
const WAVE_MS = 3000;
const INVITATION = 2852;

type Dungeon = StartMatching_C2S_Msg;

/** Messages of parties, of their search for members, and of the defence against waves of monsters. */
export class ChallengeFubenService extends Service {
  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1971, this.startMatching_S2C);
    this.onReply(1972, this.updateTeam_S2C);
    this.onReply(1973, this.kickingOutMembers_S2C);
    this.onReply(1974, this.invitingFriend_S2C);
    this.onReply(1975, this.stopMatching_S2C);
    this.onReply(1976, this.teamExit_S2C);
    this.onReply(1977, this.receiveInvitation_S2C);
    this.onReply(1978, this.acceptInvitation_S2C);
    this.onReply(1980, this.defenseFubenGetInfo_S2C);
    this.onReply(1981, this.defenseFubenEnter_S2C);
    this.onReply(1982, this.tellRefusal);
    this.onReply(1983, this.defenseFubenResult_S2C);
    this.onReply(1984, this.defenseFubenNext_S2C);
    this.onReply(1985, this.defenseFubenRoleRevive_S2C);
    this.onReply(1986, this.defenseFubenAddBuff_S2C);
    this.onReply(1987, this.defenseFubenUseBuff_S2C, isAnswer);
    this.onReply(1988, this.defenseFubenRoleDamage_S2C);
  }

  // ---- the party

  startMatching_C2S(dungeon: Dungeon): void {
    this.ask(1971, dungeon);
  }

  kickingOutMembers_C2S(member: KickingOutMembers_C2S_Msg): void {
    this.send(1973, member);
  }

  invitingFriend_C2S(invitation: InvitingFriend_C2S_Msg): void {
    this.send(1974, invitation);
  }

  stopMatching_C2S(dungeon: Dungeon): void {
    this.send(1975, dungeon);
  }

  /**
   * Leaves the party. The request is never held back as a repetition, because the party could otherwise take the hero
   * into its fight.
   */
  teamExit_C2S(mapType: number): void {
    this.send(1976, { mapType });
  }

  acceptInvitation_C2S({ mapType, fubenId, teamid }: ReceiveInvitation_S2C_Msg): void {
    this.ask(1978, { mapType, fubenId, teamid });
  }

  private startMatching_S2C({ data }: NetData<StartMatching_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { party } = this;
    party.isMatching = true;
    if (party.matchingType === Matching.OPPONENTS) {
      toggle(ScreenId.KUAFU_PK_MATCHING, 1);
      return;
    }
    party.matchTimer = DateUtils.serverTime + MATCHING_MS;
    dispatch(Events.MATCHING_STATE_CHANGED);
  }

  private updateTeam_S2C({ data }: NetData<UpdateTeam_S2C_Msg>): void {
    const { party } = this;
    const { playList = [] } = data;
    const isMatching = data.state === IS_MATCHING;
    const now = DateUtils.serverTime;
    if (isMatching && !party.isMatching) party.matchTimer = now + MATCHING_MS;
    party.teamID = data.id;
    party.matchingMapType = data.mapType;
    party.matchingFubenID = data.fubenId;
    party.isMatching = isMatching;
    party.playList = playList;
    if (party.isFull) {
      party.playList2 = playList;
      party.enterFubenTimer = now + DEPARTURE_MS;
    }
    dispatch(Events.TEAM_CHANGED);
  }

  private kickingOutMembers_S2C({ data }: NetData<KickingOutMembers_S2C_Msg>): void {
    if (!this.checkSuccess(data) || data.id !== Core.hero!.id) return;
    this.leave();
    showClientTips('你被队长踢出了队伍');
  }

  private teamExit_S2C({ data }: NetData<TeamExit_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.leave();
  }

  private leave(): void {
    this.party.leaveTeam();
    this.party.forgetDungeon();
    dispatch(Events.TEAM_CHANGED);
  }

  private stopMatching_S2C({ data }: NetData<StopMatching_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.party.isMatching = false;
    dispatch(Events.MATCHING_STATE_CHANGED);
    if (this.party.matchingType === Matching.OPPONENTS) toggle(ScreenId.KUAFU_PK_MATCHING, -1);
  }

  // ---- invitations

  private invitingFriend_S2C({ data }: NetData<InvitingFriend_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.id) return;
    this.party.invitingPlayerCD[data.id] = DateUtils.serverTime + INVITED_MS;
  }

  private receiveInvitation_S2C({ data }: NetData<ReceiveInvitation_S2C_Msg>): void {
    if (!this.mayFollow(data)) return;
    const { mapType, fubenId, name } = data;
    const dungeon = singleton(ChallengeFubenDB).getFubenName(mapType, fubenId);
    queueInvitation({
      message: CodeUtil.getMsg(INVITATION, escapeMarkup(name), dungeon),
      seconds: INVITATION_SECONDS,
      makesSense: () => this.mayFollow(data),
      accept: () => this.acceptInvitation_C2S(data),
    });
  }

  /**
   * Returns whether to show an invitation: the hero must be able to follow it, and must not have blocked the sender.
   */
  private mayFollow({ mapType, fubenId, id }: ReceiveInvitation_S2C_Msg): boolean {
    const page = pageOf(mapType);
    return (
      isFreeToFollow() &&
      !singleton(FriendModel).blackDic[id] &&
      page !== undefined &&
      isOpen(page) &&
      !this.party.refusalOf(mapType, fubenId)
    );
  }

  private acceptInvitation_S2C({ data }: NetData<AcceptInvitation_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.party.matchingMapType = data.mapType;
    this.party.matchingFubenID = data.fubenId;
    this.party.matchingType = Matching.COMPANIONS;
    const page = pageOf(data.mapType);
    if (page) mediatorExec(ScreenId.CHALLENGE_FUBEN, false, 'setTab', true, page);
  }

  // ---- the defence against waves of monsters

  defenseFubenGetInfo_C2S(): void {
    this.send(1980);
  }

  defenseFubenEnter_C2S(dungeon: Dungeon): void {
    this.ask(1981, dungeon);
  }

  defenseFubenExit_C2S(): void {
    this.send(1982);
  }

  /** Revives a member of the party. Requests may follow each other at once, because several robots may have died. */
  defenseFubenRoleRevive_C2S(request: DefenseFubenRoleRevive_C2S_Msg): void {
    this.send(1985, request, 0);
  }

  defenseFubenUseBuff_C2S(buffID: number): void {
    this.ask(1987, { buffID });
  }

  defenseFubenRoleDamage_C2S(): void {
    this.send(1988);
  }

  private defenseFubenGetInfo_S2C({ data }: NetData<DefenseFubenGetInfo_S2C_Msg>): void {
    this.party.times = data.letfTimes ?? 0;
    dispatch(Events.DEFENSE_DUNGEON_TIMES_CHANGED);
  }

  private defenseFubenEnter_S2C({ data }: NetData<DefenseFubenEnter_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { party } = this;
    party.prepareRun($DD.Guard[1]!.mapTime);
    party.forgetDungeon();
    party.buffData = {};
    party.curBoci = party.buffCdTime = 0;
    party.longzhuID = undefined;
    singleton(Fights).enter(new DefenseFight());
  }

  private defenseFubenResult_S2C({ data }: NetData<DefenseFubenResult_S2C_Msg>): void {
    const fights = singleton(Fights);
    if (!fights.find(DefenseFight)) return;
    const { party } = this;
    party.times = (party.times ?? 0) - 1;
    dispatch(Events.DEFENSE_DUNGEON_TIMES_CHANGED);
    // The party always gets a reward, however few waves it has survived.
    fights.showResult(true, singleton(GoodsConfigParse).getItemsByItemDTOs(data.itemDTO));
  }

  private defenseFubenNext_S2C({ data: { id } }: NetData<DefenseFubenNext_S2C_Msg>): void {
    const { party } = this;
    const now = DateUtils.serverTime;
    party.curBoci = id;
    const wave = $DD.Guardmonster[id];
    const isLast = wave && !$DD.Guardmonster[id + 1];
    party.nextBociTime = isLast ? 0 : now + 1000 * $DD.Guard[1]!.brushcd;
    party.bociTishiTime = now + WAVE_MS;
    if (wave) {
      singleton(Fights).find(DefenseFight)?.setRewards(wave.reward);
      dispatch(Events.INSTANCE_REWARDS_CHANGED);
    }
    dispatch(Events.DEFENSE_WAVE_CHANGED);
  }

  private defenseFubenRoleRevive_S2C({ data }: NetData<DefenseFubenRoleRevive_S2C_Msg>): void {
    if (this.checkSuccess(data)) singleton(Fights).find(DefenseFight)?.revived(data.guid);
  }

  private defenseFubenAddBuff_S2C({ data }: NetData<DefenseFubenAddBuff_S2C_Msg>): void {
    for (const { key, value } of withoutNulls(data.buffList))
      this.party.buffData[key!] = value ?? 0;
    dispatch(Events.DEFENSE_BUFFS_CHANGED);
  }

  private defenseFubenUseBuff_S2C({ data }: NetData<DefenseFubenUseBuff_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { party } = this;
    party.buffData[data.buffID!] = data.buffCount ?? 0;
    party.buffCdTime = DateUtils.serverTime + 1000 * $DD.Guard[1]!.buffCd;
    dispatch(Events.DEFENSE_BUFFS_CHANGED);
  }

  private defenseFubenRoleDamage_S2C({ data }: NetData<DefenseFubenRoleDamage_S2C_Msg>): void {
    this.party.takeDamages(withoutNulls(data.playerList));
    dispatch(Events.DEFENSE_DAMAGE_CHANGED);
  }
}

/**
 * Returns whether a reply belongs to the hero's own request to use a boost, such as a shield. Boosts that other members
 * use are reported by the same message.
 */
const isAnswer = (
  reply: DefenseFubenUseBuff_S2C_Msg,
  { buffID }: DefenseFubenUseBuff_C2S_Msg,
): boolean => !reply.buffID || reply.buffID === buffID;
