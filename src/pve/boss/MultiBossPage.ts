import type { Live } from '#engine/ui/ui';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { getLimitDes } from '#framework/tips/getLimitDes';
import { showClientTips } from '#framework/tips/SystemTips';
import { BossDB } from '#tables/boss/BossDB';
import { bossSettings } from '#tables/boss/bossSettings';
import { FIRST_MULTI_BOSS, type MultiplayerCfg } from '#tables/boss/MultiplayerCfg';
import { CampDB } from '#tables/camp/CampDB';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { isReached } from '#tables/isReached';
import { Badge } from '#ui/badges/badges';
import { canEnterDungeon } from '#ui/instance/canEnterDungeon';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import { BossProxy } from './BossProxy';
import { hasCamp, isCooling } from './enterBoss';

/** Tab of the shared bosses, which respawn some time after their death. */
export class MultiBossPage implements Page {
  readonly badges = [Badge.MULTI_BOSS];
  private selected: MultiplayerCfg | undefined;

  constructor(
    private readonly skin: Live<'boss', 'Boss'>,
    private readonly close: () => void,
  ) {
    const { m_multiList, m_btnStart } = skin;
    m_multiList.itemRenderer = (index, item) => {
      const { id, url, level, rebirth } = this.rows[index]!;
      item.icon = getResUrl(`p/boss/${url}.png`);
      item.m_txtLevel.text = getLimitDes(level, rebirth);
      item.enabled = isReached(level, rebirth);
      item.m_revives.visible = this.revivalOf(id) > DateUtils.serverTime;
    };
    m_multiList.onItemTap((index) => this.select(this.rows[index]!));
    m_btnStart.onClick(this.start, this);
  }

  private get bosses(): BossProxy {
    return singleton(BossProxy);
  }

  private get rows(): readonly MultiplayerCfg[] {
    return singleton(BossDB).multiplayerBossList;
  }

  show(): void {
    this.skin.m_bg2.url = getResUrl('p/boss/bossBg2.jpg');
    this.skin.m_multiList.count = this.rows.length;
    getProxySync(ServiceId.BOSS)?.multiBossGetInfo_C2S();
  }

  hide(): void {
    timerUtil.remove(1000, this.showRevival, this);
    timerUtil.remove(1000, this.showRestoration, this);
    this.selected = undefined;
    this.skin.m_bg2.url = '';
  }

  /** Shows the state of the bosses from the server. */
  @d_interest(Events.MULTI_BOSS_INFO_CHANGED)
  protected refresh(): void {
    const { m_txtTimes, m_multiList } = this.skin;
    m_txtTimes.text = `${this.bosses.times}/${bossSettings.multiTries}`;
    m_multiList.count = this.rows.length;
    const chosen = this.selected ?? this.rows.findLast((row) => isReached(row.level, row.rebirth));
    if (chosen) this.select(chosen);
    this.updateBossRemainTimes();
  }

  // ---- the selected boss

  private select(row: MultiplayerCfg): void {
    const { m_multiList, m_figure2, m_txtName, m_txtFirst, m_txtJisha, m_list, m_bar } = this.skin;
    const index = this.rows.indexOf(row);
    if (this.selected !== row) m_multiList.scrollTo(index);
    this.selected = row;
    this.bosses.multiBossID = row.id;
    m_multiList.selectedIndex = index;
    m_figure2.url = getResUrl(`p/boss/${row.url}.png`);
    m_txtName.text = nameOf(row);
    m_txtFirst.text = this.bosses.isFirstMultiBoss ? tellFirst(row) : '';
    const slayer = singleton(CampDB).getCamp(this.bosses.multiBossInfos[row.id]?.value2);
    m_txtJisha.text = `上一轮击杀阵营：${slayer?.name ?? ''}`;
    m_txtJisha.visible = slayer !== undefined;
    showPreview(m_list, row.preview);
    m_bar.max = row.bosscd;
    timerUtil.remove(1000, this.showRevival, this);
    timerUtil.add(1000, this.showRevival, this);
    this.showRevival();
  }

  /** Returns the time when a boss respawns, or 0 while it is alive. */
  private revivalOf(id = 0): number {
    return this.bosses.multiBossInfos[id]?.value ?? 0;
  }

  private showRevival(): void {
    const { m_bar, m_txtBar, m_btnStart } = this.skin;
    const left = this.revivalOf(this.selected?.id) - DateUtils.serverTime;
    const mayStart = left <= 0 && this.bosses.times > 0;
    m_btnStart.grayed = !mayStart;
    m_btnStart.isShowRedPoint(mayStart);
    if (left > 0) {
      m_bar.value = m_bar.max - Math.trunc(left / 1000);
      m_txtBar.text = `复活时间:${formatCountDownTime(left)}`;
      return;
    }
    timerUtil.remove(1000, this.showRevival, this);
    m_bar.value = m_bar.max;
    m_txtBar.text = 'BOSS可挑战';
  }

  // ---- regained attempts

  @d_interest(Events.MULTI_BOSS_TIMES_CHANGED)
  protected updateBossRemainTimes(): void {
    const { replyCount, maxCount, recoveryTime } = this.bosses;
    const { m_txtTime, m_txtTimes } = this.skin;
    m_txtTimes.text = `${this.bosses.times}/${bossSettings.multiTries}`;
    this.showRevival();
    timerUtil.remove(1000, this.showRestoration, this);
    m_txtTime.text = replyCount === maxCount ? '今日恢复次数已达上限' : '';
    if (replyCount === maxCount || recoveryTime <= 0) return;
    timerUtil.add(1000, this.showRestoration, this);
    this.showRestoration();
  }

  private showRestoration(): void {
    const { m_txtTime } = this.skin;
    const left = this.bosses.recoveryTime - DateUtils.serverTime;
    if (left >= 0) {
      m_txtTime.text = `次数恢复时间：${formatCountDownTime(left)}`;
      return;
    }
    timerUtil.remove(1000, this.showRestoration, this);
    m_txtTime.text = '';
    getProxySync(ServiceId.BOSS)?.multiBossGetRemainTimes_C2S();
  }

  // ---- entering the fight

  private start(): void {
    const { bosses, selected } = this;
    if (!canEnterDungeon() || !hasCamp() || !selected) return;
    if (this.revivalOf(selected.id) > DateUtils.serverTime) {
      showClientTips('BOSS复活中，无法挑战');
      return;
    }
    if (isCooling(bosses.coolingTime[selected.id])) return;
    if (bosses.isFirstMultiBoss) bosses.multiBossID = FIRST_MULTI_BOSS;
    getProxySync(ServiceId.BOSS)?.multiBossChallenge_C2S(bosses.multiBossID);
    this.close();
  }
}

const nameOf = ({ bossid }: MultiplayerCfg): string => $DD.Monster[bossid]!.name;

/** Returns a message that tells a new player which boss to fight first. It is the same boss for every new hero. */
function tellFirst(chosen: MultiplayerCfg): string {
  const first = nameOf($DD.Multiplayer[FIRST_MULTI_BOSS]!);
  return first === nameOf(chosen) ? '' : `首次挑战，先会一会${first}`;
}
