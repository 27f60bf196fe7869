import type { Live } from '#engine/ui/ui';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { showClientTips } from '#framework/tips/SystemTips';
import type { TimebossCfg } from '#tables/boss/TimebossCfg';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import { BossProxy } from './BossProxy';
import { hasCamp, isCooling } from './enterBoss';

const Refusal = { CLOSED: 2616, DEAD: 2615 } as const;

/** Tab of the world boss, which is open for everybody at certain hours. */
export class WorldBossPage implements Page {
  /** Time when the world boss closes or, if it is closed, opens next, as last calculated. */
  private boundary = 0;

  constructor(
    private readonly skin: Live<'boss', 'Boss'>,
    private readonly close: () => void,
  ) {
    skin.m_btnStart3.onClick(this.start, this);
  }

  private get bosses(): BossProxy {
    return singleton(BossProxy);
  }

  private get row(): TimebossCfg {
    return $DD.Timeboss[1]!;
  }

  show(): void {
    this.skin.m_bg3.url = getResUrl('p/boss/bossBg3.jpg');
    this.skin.m_figure3.url = getResUrl('p/boss/boss_06.png');
    showPreview(this.skin.m_list3, this.row.preview);
    this.boundary = 0;
    this.eachSecond();
  }

  hide(): void {
    this.skin.m_bg3.url = '';
  }

  eachSecond(): void {
    const { bosses, row } = this;
    const { m_txtDesc3, m_txtTime3, m_btnStart3 } = this.skin;
    const boundary = bosses.getNextTime(row.bossTime);
    const { worldBossIsOpen, worldBossIsLive } = bosses;
    m_txtDesc3.text = worldBossIsOpen ? '活动结束时间：' : 'BOSS复活时间:';
    m_txtTime3.text = formatCountDownTime(boundary - DateUtils.serverTime);
    const mayStart = worldBossIsOpen && worldBossIsLive;
    m_btnStart3.grayed = !mayStart;
    m_btnStart3.isShowRedPoint(mayStart);
    if (boundary === this.boundary) return;
    this.boundary = boundary;
    getProxySync(ServiceId.WORLD_BOSS)?.worldBossInfo_C2S(row.id);
  }

  private start(): void {
    const { worldBossIsOpen, worldBossIsLive, worldBossTimer } = this.bosses;
    if (!hasCamp()) return;
    if (!worldBossIsOpen) showClientTips(Refusal.CLOSED);
    else if (!worldBossIsLive) showClientTips(Refusal.DEAD);
    else if (!isCooling(worldBossTimer)) {
      getProxySync(ServiceId.WORLD_BOSS)?.worldBossChallenge_C2S(this.row.id);
      this.close();
    }
  }
}
