import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { getLimitDes } from '#framework/tips/getLimitDes';
import { showClientTips } from '#framework/tips/SystemTips';
import { BossDB } from '#tables/boss/BossDB';
import type { PersonalBOSSCfg } from '#tables/boss/PersonalBOSSCfg';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { isReached } from '#tables/isReached';
import { VIPDB } from '#tables/shop/VIPDB';
import { Badge } from '#ui/badges/badges';
import { canEnterDungeon } from '#ui/instance/canEnterDungeon';
import { findMissingRequirement, Refusal } from '#ui/instance/refusals';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import type { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { BossProxy } from './BossProxy';
import { offerSweep } from './offerSweep';

const REWARDS = 3;

const isOpen = ({ lv, rebirth }: PersonalBOSSCfg): boolean => isReached(lv, rebirth);

/** Tab of the bosses that a hero fights alone. */
export class PersonalBossPage implements Page {
  readonly badges = [Badge.PERSONAL_BOSS];
  /** Table rows of the personal bosses, in the order of the list: available bosses first, the strongest at the top */
  private rows: readonly PersonalBOSSCfg[] = [];

  constructor(
    private readonly skin: Live<'boss', 'Boss'>,
    private readonly parts: ModuleStateHelp,
    private readonly close: () => void,
  ) {
    const { m_personalList, m_btnSaodang } = skin;
    m_personalList.itemRenderer = (index, item) => {
      const row = this.rows[index]!;
      const left = this.bosses.personalTriesLeft(row);
      item.m_icon.url = getResUrl(`p/boss/${row.url}.png`);
      item.m_txtName.text = $DD.Monster[row.map]?.name ?? '';
      item.m_txtLevel.text = getLimitDes(row.lv, row.rebirth);
      item.m_txtCount.text = `${left}/${row.times}`;
      const mayStart = this.mayStart(row);
      item.m_btnStart.grayed = !mayStart;
      item.m_btnStart.isShowRedPoint(mayStart);
      showPreview(item.m_list, row.preview.slice(0, REWARDS));
    };
    m_personalList.onPartTap('m_btnStart', (index) => this.start(this.rows[index]!));
    m_btnSaodang.onClick(this.gotoSaodang, this);
  }

  private mayStart(row: PersonalBOSSCfg): boolean {
    return isOpen(row) && this.bosses.personalTriesLeft(row) > 0;
  }

  private get bosses(): BossProxy {
    return singleton(BossProxy);
  }

  show(): void {
    const { personalBossList } = singleton(BossDB);
    const reached = personalBossList.filter(isOpen).reverse();
    this.rows = [...reached, ...personalBossList.filter((row) => !isOpen(row))];
    this.refresh();
    getProxySync(ServiceId.BOSS)?.personalBossGetInfo_C2S();
  }

  @d_interest(Events.PERSONAL_BOSS_INFO_CHANGED)
  protected refresh(): void {
    const { m_personalList, m_txtSweep } = this.skin;
    const { minPersonSweepLevel = 0 } = singleton(VIPDB);
    m_txtSweep.text = `VIP${minPersonSweepLevel}可一键扫荡`;
    m_txtSweep.visible = Core.hero!.vipLevel < minPersonSweepLevel;
    m_personalList.count = this.rows.length;
    const first = m_personalList.itemAt(0);
    if (first) this.parts.vavezReg('btn_start', first.m_btnStart);
    dispatch(Events.GUIDE_TARGETS_READY, ScreenId.BOSS);
    // Scrolls past bosses that are finished for today.
    const next = this.rows.findIndex((row) => this.mayStart(row));
    if (next > 0) m_personalList.scrollTo(next, false, true);
  }

  private start(row: PersonalBOSSCfg): void {
    if (!canEnterDungeon()) return;
    const refusal = this.refusalOf(row);
    if (refusal) {
      showClientTips(refusal);
      return;
    }
    getProxySync(ServiceId.BOSS)?.personalBossChallenge_C2S(row.id);
    this.close();
  }

  private refusalOf(row: PersonalBOSSCfg): number | undefined {
    if (this.bosses.personalTriesLeft(row) <= 0) return Refusal.NO_TRIES;
    return findMissingRequirement(row.lv, row.rebirth);
  }

  /** Beats all available bosses at once, which requires a VIP level. */
  private gotoSaodang(): void {
    const vip = $DD.VIP[Core.hero!.vipLevel];
    if (!vip) return;
    if (vip.personalSweep > 0) getProxySync(ServiceId.BOSS)?.personalBossOneKey_C2S();
    else offerSweep();
  }
}
