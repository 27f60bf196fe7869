import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { getProxySync, mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { openPanel } from '#framework/modules/openPanel';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { KuafuPkDB } from '#tables/arena/KuafuPkDB';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { Badge } from '#ui/badges/badges';
import type { Page } from '#ui/tabbedScreen';
import { AniRender } from '#world/render/AniRender';
import { DuelModel } from './DuelModel';
import { scoreWidth } from './scoreWidth';

const HOURS = 3751;
/** Index of the ranking of the duels on the screen with all rankings. */
const RANKS = 10;
const BAR = 152;
const CHESTS_X = [0, 160, 303, 438] as const;
const GLOW = { x: 54, y: 45 };
const CLAIMED_ALPHA = 0.66;

/**
 * Tab of the duels, which are open at certain hours. Shows the hero's tier, and the chests for the score of the day.
 */
export class DuelPage implements Page {
  readonly badges = [Badge.KUAFU_PK];
  /** Ids of the glow effects of chests that can be opened, by chest. */
  private readonly glows = new Map<object, number>();

  constructor(private readonly skin: Live<'arena', 'Arena'>) {
    const { m_gou, m_pvpRewardList: chests, m_txtHelp3 } = skin;
    const { integralList, sanqianCfg } = singleton(KuafuPkDB);
    const { time = '', mateNumber = 0 } = sanqianCfg ?? {};
    m_txtHelp3.text = CodeUtil.getMsg(HOURS, time.replaceAll('|', ','), mateNumber);
    chests.itemRenderer = (index, chest) => this.showChest(index, chest);
    chests.onItemTap((index) =>
      mediatorExec(ScreenId.KUAFU_PK_DAY_REWARD, false, 'updateReward', true, integralList[index]!),
    );
    m_gou.on('change', () => {
      this.model.isKuafupkAutoBattle = m_gou.selected;
      if (m_gou.selected) this.model.startMatching();
    });
    skin.m_btnPvpMatching.onClick(() => this.model.startMatching());
    skin.m_btnReward3.onClick(() => toggle(ScreenId.KUAFU_PK_REWARD, 1, false, ScreenId.ARENA));
    skin.m_btnRank3.onClick(() =>
      openPanel(`${ScreenId.RANK}:selectTabIndex:${RANKS}`, ScreenId.ARENA),
    );
  }

  private get model(): DuelModel {
    return singleton(DuelModel);
  }

  show(): void {
    this.refresh();
    this.showAuto();
    getProxySync(ServiceId.KUAFU_PK)?.kuafuPkGetInfo_C2S();
  }

  hide(): void {
    for (const glow of this.glows.values()) AniRender.recycleByGuid(glow);
    this.glows.clear();
  }

  @d_interest(Events.CROSS_DUEL_MATCHING_CANCELLED)
  protected showAuto(): void {
    this.skin.m_gou.selected = this.model.isKuafupkAutoBattle;
  }

  @d_interest(Events.CROSS_DUEL_INFO_CHANGED)
  protected refresh(): void {
    const { skin, model } = this;
    const { integralList, sanqianCfg } = singleton(KuafuPkDB);
    this.showChests();
    const thresholds = integralList.map(({ integral }) => integral);
    skin.m_jifentiao.width = scoreWidth(model.score, thresholds);
    skin.m_txtTimes3.text = `${model.duelsLeft}/${sanqianCfg?.mateNumber ?? 0}`;
    skin.m_txtScore3.text = `今日积分:${model.score}`;
    this.showTier();
    this.showOpen();
  }

  private showTier(): void {
    const { m_duanweiIcon, m_kuafuJifen, m_allScore, m_txtAllScore } = this.skin;
    const { allSocre, paragraph } = this.model;
    const { url1 = 'sqbig_000' } = $DD.Paragraph[paragraph] ?? {};
    m_duanweiIcon.url = getResUrl(`p/sanqianhuiwu/${url1}.png`);
    const next = $DD.Paragraph[paragraph + 1];
    m_kuafuJifen.visible = next !== undefined;
    if (!next) return;
    m_allScore.width = Math.floor(BAR * Math.min(1, allSocre / next.needscore));
    m_txtAllScore.text = `${allSocre}/${next.needscore}`;
  }

  @d_interest(Events.CROSS_DUEL_OPEN_CHANGED)
  protected showOpen(): void {
    const { duelsLeft, kuafuPkIsOpen = false } = this.model;
    this.skin.m_btnPvpMatching.isShowRedPoint(kuafuPkIsOpen && duelsLeft > 0);
  }

  // ---- chests for the daily score

  @d_interest(Events.CROSS_DUEL_REWARD_CLAIMED)
  protected showChests(): void {
    this.skin.m_pvpRewardList.count = singleton(KuafuPkDB).integralList.length;
  }

  private showChest(index: number, chest: Live<'arena', 'PvpChestItem'>): void {
    const row = singleton(KuafuPkDB).integralList[index]!;
    const isClaimed = this.model.isClaimed(row);
    const isReady = this.model.canClaim(row);
    chest.x = CHESTS_X[index] ?? 0;
    chest.m_txtNum.text = String(row.integral);
    chest.m_yilingqu.visible = isClaimed;
    chest.m_redPoint.visible = isReady;
    chest.m_baoxiang.alpha = isClaimed ? CLAIMED_ALPHA : 1;
    chest.m_baoxiang.grayed = !isClaimed && !isReady;
    this.showGlow(chest, isReady);
  }

  private showGlow(chest: Live<'arena', 'PvpChestItem'>, isReady: boolean): void {
    const glow = this.glows.get(chest) ?? 0;
    if (isReady === AniRender.runningAnis.has(glow)) return;
    if (!isReady) {
      AniRender.recycleByGuid(glow);
      return;
    }
    const place = { parent: chest.display, childIdx: 0, ...GLOW };
    const effect = AniRender.getAni('baoxiang001', { ...place, play: true, loop: -1 });
    if (effect) this.glows.set(chest, effect.guid);
  }
}
