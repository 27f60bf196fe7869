import { Core } from '#framework/core/Core';
import { getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { checkMapType } from '#world/map/checkMapType';
import { ChallengeFubenProxy, PARTY_SIZE } from './ChallengeFubenProxy';
import { Matching } from './ChallengeFubenService';
import type { ChallengeSkin } from './ChallengePage';
import { chosenDungeon, enterDungeon, mayGoThere, mayLookForParty } from './enterParty';
import { showMember } from './showMember';

/** Panel with the hero's party or, without one, with buttons to find one. Two tabs share it. */
export class PartyPanel {
  constructor(private readonly skin: ChallengeSkin) {
    const { m_btnMatching, m_btnInvitation, m_team } = skin;
    const { m_membersList, m_matchBtn } = m_team;
    m_membersList.itemRenderer = (index, item) => {
      const { playList = [] } = this.party;
      const member = playList[index];
      showMember(item, member);
      item.m_btnInvitation.visible = !member;
      item.m_btnKickingOut.visible = member !== undefined && index > 0 && this.isLeader;
    };
    m_membersList.onPartTap('m_btnInvitation', () => this.showInviatation());
    m_membersList.onPartTap('m_btnKickingOut', (index) => this.kickingOut(index));
    m_matchBtn.m_btnExit.onClick(this.teamExit, this);
    m_matchBtn.m_btnStart.onClick(this.startMatching2, this);
    m_btnMatching.onClick(this.startMatching, this);
    m_btnInvitation.onClick(this.showInviatation, this);
  }

  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  private get isLeader(): boolean {
    return this.party.playList?.[0]?.id === Core.hero!.id;
  }

  refresh(): void {
    const { m_team, m_btnMatching, m_btnInvitation } = this.skin;
    const { m_btnExit, m_btnStart } = m_team.m_matchBtn;
    const isMember = this.party.teamID > 0;
    m_team.visible = isMember;
    m_btnMatching.visible = m_btnInvitation.visible = !isMember;
    if (!isMember) return;
    m_team.m_membersList.count = PARTY_SIZE;
    m_btnStart.visible = this.isLeader;
    m_btnStart.title = this.party.isFull ? '进入副本' : '开始匹配';
    m_btnExit.title = this.isLeader ? '解散队伍' : '退出队伍';
  }

  private startMatching(): void {
    if (!mayLookForParty()) return;
    this.party.matchingType = Matching.COMPANIONS;
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.startMatching_C2S(chosenDungeon());
  }

  /** Lets the leader search for more members, or start. */
  private startMatching2(): void {
    if (!this.party.isFull) this.startMatching();
    else if (checkMapType(true)) enterDungeon();
  }

  private showInviatation(): void {
    if (mayGoThere()) toggle(ScreenId.FUBEN_INVITATION, 1);
  }

  private teamExit(): void {
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.teamExit_C2S(chosenDungeon().mapType);
  }

  private kickingOut(index: number): void {
    const { id } = this.party.playList![index]!;
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.kickingOutMembers_C2S({
      mapType: chosenDungeon().mapType,
      id,
    });
  }
}
