import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { $DD } from '#tables/DD';
import { ChallengeFubenDB } from '#tables/dungeon/ChallengeFubenDB';
import { getResUrl } from '#tables/getResUrl';
import { Badge } from '#ui/badges/badges';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import type { ChallengeSkin } from './ChallengePage';
import type { PartyPanel } from './PartyPanel';

/** Tab of the defence against waves of monsters. */
export class DefensePage implements Page {
  readonly badges = [Badge.DEFENSE_FUBEN];
  constructor(
    private readonly skin: ChallengeSkin,
    private readonly panel: PartyPanel,
  ) {}

  show(): void {
    const { map, id, name, reward } = singleton(ChallengeFubenDB).shouhuFuben!;
    const { m_bg3, m_txtName, m_rewardList2 } = this.skin;
    m_bg3.url = getResUrl('p/challengefuben/challengefubenBg4.jpg');
    m_txtName.text = name;
    showPreview(m_rewardList2, reward);
    const party = singleton(ChallengeFubenProxy);
    party.fubenMapType = $DD.MapLine[map]!.mapType;
    party.fubenID = id;
    this.panel.refresh();
    this.defenseFubenUpdateInfo();
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.defenseFubenGetInfo_C2S();
  }

  hide(): void {
    this.skin.m_bg3.url = '';
  }

  @d_interest(Events.DEFENSE_DUNGEON_TIMES_CHANGED)
  protected defenseFubenUpdateInfo(): void {
    const { times = 0 } = singleton(ChallengeFubenProxy);
    const { m_txtTimes, m_btnMatching } = this.skin;
    m_txtTimes.text = `${times}/${singleton(ChallengeFubenDB).shouhuFuben!.max}`;
    m_btnMatching.isShowRedPoint(times > 0);
  }
}
