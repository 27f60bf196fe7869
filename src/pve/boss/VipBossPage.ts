import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { BossDB } from '#tables/boss/BossDB';
import { bossSettings } from '#tables/boss/bossSettings';
import type { VipBossCfg } from '#tables/boss/VipBossCfg';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { Badge } from '#ui/badges/badges';
import { canEnterDungeon } from '#ui/instance/canEnterDungeon';
import { Refusal } from '#ui/instance/refusals';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import { BossProxy } from './BossProxy';

const isOpen = ({ vipLevel }: VipBossCfg): boolean => Core.hero!.vipLevel >= vipLevel;

/** Tab of the VIP bosses, one for each VIP level. They share their attempts. */
export class VipBossPage implements Page {
  readonly badges = [Badge.VIP_BOSS];
  private selected: VipBossCfg | undefined;

  constructor(
    private readonly skin: Live<'boss', 'Boss'>,
    private readonly close: () => void,
  ) {
    const { m_vipBossList, m_btnStart4 } = skin;
    m_vipBossList.itemRenderer = (index, item) => {
      const row = this.rows[index]!;
      item.icon = getResUrl(`p/boss/${row.icon}.png`);
      item.m_txtLevel.text = `VIP${row.vipLevel}`;
      item.enabled = isOpen(row);
    };
    m_vipBossList.onItemTap((index) => this.select(index));
    m_btnStart4.onClick(this.start, this);
  }

  private get rows(): readonly VipBossCfg[] {
    return singleton(BossDB).vipBossList;
  }

  show(): void {
    const { m_bg4, m_vipBossList } = this.skin;
    m_bg4.url = getResUrl('p/boss/bossBg2.jpg');
    m_vipBossList.count = this.rows.length;
    const index = Math.max(0, this.rows.findLastIndex(isOpen));
    this.select(index);
    m_vipBossList.scrollTo(index);
  }

  hide(): void {
    this.skin.m_bg4.url = '';
  }

  /** Updates the tab after midnight, when attempts are reset, and after a change of the VIP level. */
  @d_interest(Events.VIP_BOSS_TIMES_CHANGED)
  @d_interest(Events.VIP_CHANGED)
  protected refresh(): void {
    this.skin.m_vipBossList.refresh();
    if (this.selected) this.select(this.rows.indexOf(this.selected));
  }

  private select(index: number): void {
    const { m_vipBossList, m_txtTimes4, m_btnStart4, m_figure4, m_txtName4, m_rewardList4 } =
      this.skin;
    const row = this.rows[index]!;
    const bosses = singleton(BossProxy);
    const { vipTries } = bossSettings;
    this.selected = row;
    bosses.vipBossID = row.id;
    m_vipBossList.selectedIndex = index;
    m_txtTimes4.text = `${vipTries - bosses.vipBossTimes}/${vipTries}`;
    const mayStart = bosses.vipBossTimes < vipTries && isOpen(row);
    m_btnStart4.grayed = !mayStart;
    m_btnStart4.isShowRedPoint(mayStart);
    m_figure4.url = getResUrl(`p/boss/${row.icon}.png`);
    m_txtName4.text = $DD.Monster[row.bossid]!.name;
    showPreview(m_rewardList4, row.preview);
  }

  private start(): void {
    const { selected } = this;
    if (!selected || !canEnterDungeon()) return;
    if (singleton(BossProxy).vipBossTimes >= bossSettings.vipTries) {
      showClientTips(Refusal.NO_TRIES);
    } else if (!isOpen(selected)) showClientTips(Refusal.VIP_LEVEL);
    else {
      getProxySync(ServiceId.VIP)?.vipBossChallenge_C2S(selected.id);
      this.close();
    }
  }
}
