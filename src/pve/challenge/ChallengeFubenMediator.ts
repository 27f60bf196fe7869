import { Events } from '#framework/core/Events';
import { getProxySync, mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showBianqian } from '#framework/modules/popups';
import { showClientTips } from '#framework/tips/SystemTips';
import { tabbedScreen } from '#ui/tabbedScreen';
import { FormationPage } from '../formation/FormationPage';
import { SevenTowerPage } from '../tower/SevenTowerPage';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import { pageOf } from './ChallengePage';
import { DefensePage } from './DefensePage';
import { PartyPanel } from './PartyPanel';
import { TeamPage } from './TeamPage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.CHALLENGE_FUBEN]: ChallengeFubenMediator;
  }
}

/**
 * Screen with a tab for each of four challenges: the tower of seven treasures, two kinds of party dungeons, and the
 * kill formation (waves of monsters).
 */
export class ChallengeFubenMediator extends tabbedScreen('challengefuben', 'ChallengeFuben') {
  private panel!: PartyPanel;
  private team!: TeamPage;
  private defense!: DefensePage;
  /** Value of `isMatching` when the panel of the searching party was last opened or closed. */
  private _isMatching = false;

  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  override afterAllReady(): void {
    const { skin } = this;
    this.panel = new PartyPanel(skin);
    this.team = new TeamPage(skin, this.panel);
    const formation = new FormationPage(skin, () => this.close());
    this.defense = new DefensePage(skin, this.panel);
    const tower = new SevenTowerPage(skin, this.unlocking);
    skin.m_btnHelp1.onClick(() => {
      mediatorExec(ScreenId.RULE, false, 'showHelp', true, this.name as number, skin.m_c1.index);
    });
    skin.m_btn_bianqiang.onClick(() => showBianqian(this.name as number));
    this._isMatching = false;
    this.unlocking.vavezReg('btn_matching', skin.m_btnMatching);
    this.unlocking.vavezReg('btnStart3', skin.m_btnStart3);
    this.unlocking.vavezReg('btn_Start', skin.m_team.m_matchBtn.m_btnStart);
    const tabs = [skin.m_btn1, skin.m_btn2, skin.m_btn3, skin.m_btn4];
    this.setPages(skin.m_c1, tabs, [tower, this.team, formation, this.defense]);
  }

  override awake(): void {
    super.awake();
    this.updateTeam();
  }

  /** Stops searching and leaves the party. */
  override sleep(): void {
    const { party } = this;
    if (party.fubenMapType)
      getProxySync(ServiceId.CHALLENGE_FUBEN)?.teamExit_C2S(party.fubenMapType);
    party.fubenMapType = undefined;
    super.sleep();
    this._isMatching = party.isInvitation = false;
  }

  // ---- tabs

  /** Tab of the dungeon that the hero's party has chosen. */
  private get partyPage(): number | undefined {
    return this.party.teamID > 0 ? pageOf(this.party.matchingMapType) : undefined;
  }

  override getTabFirstPage(): number {
    return this.partyPage ?? super.getTabFirstPage();
  }

  protected override turnTab(): void {
    const { index } = this.skin.m_c1;
    const { partyPage, party } = this;
    if (index >= 0 && partyPage !== undefined && index !== partyPage) {
      showClientTips('组队状态下不能切换副本');
      this.setTab(partyPage);
      return;
    }
    const leavesParties = this.page === this.team || this.page === this.defense;
    if (leavesParties && !party.teamID && party.fubenMapType) {
      getProxySync(ServiceId.CHALLENGE_FUBEN)?.teamExit_C2S(party.fubenMapType);
    }
    party.fubenPageIndex = index;
    super.turnTab();
  }

  // ---- the party

  @d_interest(Events.TEAM_CHANGED)
  protected updateTeam(): void {
    const { partyPage } = this;
    if (partyPage !== undefined) this.setTab(partyPage);
    this.panel.refresh();
    if (this.page === this.team) this.team.followParty();
    this.updateTeamState();
  }

  @d_interest(Events.MATCHING_STATE_CHANGED)
  protected updateTeamState(): void {
    const { isMatching } = this.party;
    if (isMatching === this._isMatching) return;
    this._isMatching = isMatching;
    toggle(ScreenId.FUBEN_MATCHING, isMatching ? 1 : -1);
  }

  @d_interest(Events.SOCKET_CLOSED)
  protected netWorkClose(): void {
    this.party.leaveTeam();
    this.updateTeam();
  }
}
