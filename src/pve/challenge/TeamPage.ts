import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { getLimitDes } from '#framework/tips/getLimitDes';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { ChallengeFubenDB } from '#tables/dungeon/ChallengeFubenDB';
import type { ReplicaCfg } from '#tables/dungeon/ReplicaCfg';
import { getResUrl } from '#tables/getResUrl';
import { isReached } from '#tables/isReached';
import { MapType } from '#tables/map/MapType';
import { Badge } from '#ui/badges/badges';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import type { ChallengeSkin } from './ChallengePage';
import type { PartyPanel } from './PartyPanel';

/** Tab of the dungeons for a party of three. */
export class TeamPage implements Page {
  readonly badges = [Badge.TEAM_FUBEN];
  private selected: ReplicaCfg | undefined;

  constructor(
    private readonly skin: ChallengeSkin,
    private readonly panel: PartyPanel,
  ) {
    const { m_bossList } = skin;
    m_bossList.itemRenderer = (index, item) => {
      const { lv, rebirth, tabPicture } = this.rows[index]!;
      item.m_txtLevel.text = getLimitDes(lv, rebirth);
      item.icon = getResUrl(`p/boss/${tabPicture}.png`);
      item.enabled = isReached(lv, rebirth);
    };
    m_bossList.onItemTap((index) => this.teamBossClick(this.rows[index]!));
  }

  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  private get rows(): readonly ReplicaCfg[] {
    return singleton(ChallengeFubenDB).teamFuben;
  }

  show(): void {
    this.skin.m_bg1.url = getResUrl('p/challengefuben/challengefubenBg2.jpg');
    this.refreshBossList();
    const mayEnter = ({ id }: ReplicaCfg) => !this.party.refusalOf(MapType.TEAM_DUNGEON, id);
    const wanted = $DD.Replica[this.party.matchingFubenID ?? 0];
    this.updateTeamBoss(wanted ?? this.rows.findLast(mayEnter) ?? this.rows[0]!);
    getProxySync(ServiceId.TEAM_FUBEN)?.teamFubenGetInfo_C2S();
    this.panel.refresh();
  }

  hide(): void {
    this.selected = undefined;
    this.skin.m_bg1.url = this.skin.m_figure.url = '';
  }

  @d_interest(Events.HERO_LEVEL_CHANGED)
  protected refreshBossList(): void {
    this.skin.m_bossList.count = this.rows.length;
  }

  /** Selects the dungeon that the party has chosen. */
  followParty(): void {
    const wanted = $DD.Replica[this.party.matchingFubenID ?? 0];
    if (wanted && wanted !== this.selected) this.updateTeamBoss(wanted);
  }

  private teamBossClick(row: ReplicaCfg): void {
    const { party } = this;
    if (party.teamID > 0) {
      showClientTips('组队状态下不能切换副本');
      this.mark(this.selected);
    } else this.updateTeamBoss(row);
    if (!party.isInvitation) return;
    party.isInvitation = false;
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.teamExit_C2S(MapType.TEAM_DUNGEON);
  }

  private updateTeamBoss(row: ReplicaCfg): void {
    const { m_txtName, m_figure, m_rewardList1, m_bossList } = this.skin;
    this.selected = row;
    this.party.fubenMapType = $DD.MapLine[row.map]!.mapType;
    this.party.fubenID = row.id;
    m_txtName.text = row.name;
    m_figure.url = getResUrl(`p/boss/${row.tabPicture}.png`);
    m_bossList.scrollTo(this.rows.indexOf(row));
    this.mark(row);
    showPreview(m_rewardList1, row.reward);
    this.teamFubenUpdateInfo();
  }

  private mark(row: ReplicaCfg | undefined): void {
    this.skin.m_bossList.selectedIndex = row ? this.rows.indexOf(row) : -1;
  }

  @d_interest(Events.TEAM_DUNGEON_INFO_CHANGED)
  protected teamFubenUpdateInfo(): void {
    const { selected, party } = this;
    if (!selected) return;
    const { m_txtTimes, m_btnMatching } = this.skin;
    m_txtTimes.text = `${party.clearsLeft(selected)}/${selected.max}`;
    m_btnMatching.isShowRedPoint(!party.refusalOf(MapType.TEAM_DUNGEON, selected.id));
  }
}
