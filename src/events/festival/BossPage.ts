import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { Page } from '#ui/tabbedScreen';
import { checkMapType } from '#world/map/checkMapType';
import { figure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { showHarm } from './harmRow';
import { VQFestivalModel } from './VQFestivalModel';

export type FestivalSkin = Live<'vqfestival', 'VQFestival'>;

const SCALE = 1.4;

/** Page of the day's boss with the players who have done most damage to it. */
export class BossPage implements Page {
  private boss: ImageUnit | undefined;
  private shownBoss = '';

  constructor(private readonly skin: FestivalSkin) {
    skin.m_btnChallenge.onClick(this.challenge, this);
    skin.m_dayList.itemRenderer = (index, row) => showHarm(row, this.model.daily.places[index]!);
  }

  private get model(): VQFestivalModel {
    return singleton(VQFestivalModel);
  }

  show(): void {
    this.showBoss();
    const service = getProxySync(ServiceId.VQ_FESTIVAL);
    service?.detailInfo_C2S();
    service?.dailyRank_C2S();
    service?.totalRank_C2S();
  }

  hide(): void {
    this.boss?.recycle();
    this.boss = undefined;
    this.shownBoss = '';
  }

  @d_interest(Events.VQ_FESTIVAL_DETAIL_LOADED)
  protected showBoss(): void {
    const { skin, model } = this;
    const { bossData, bossCurHp, bossMaxHp, totalCount, myCount } = model;
    skin.m_txtBoss.text = bossData?.name ?? '';
    skin.m_txtPeriod.text = `第${model.curDay}期`;
    skin.m_txtCount.text = `剩余次数:${totalCount - myCount} / ${totalCount}`;
    skin.m_btnChallenge.title = model.isCanDo ? '挑战' : '已过期';
    skin.m_txtBlood.text = `当前血量: ${formatCNNumber(bossCurHp)}`;
    skin.m_bar.max = Math.max(1, bossMaxHp);
    skin.m_bar.value = bossMaxHp - bossCurHp;
    this.showFigure(bossData?.pak ?? '');
  }

  private showFigure(look: string): void {
    if (look === this.shownBoss) return;
    this.hide();
    this.shownBoss = look;
    if (!look) return;
    this.boss = figure(`${look}_ui`);
    this.boss.scale = SCALE;
    this.boss.addToContainer(this.skin.m_bossCon.display);
  }

  @d_interest(Events.VQ_FESTIVAL_DAILY_RANK_LOADED)
  protected showDay(): void {
    const { skin } = this;
    const { places, ownHarm, ownPlace } = this.model.daily;
    skin.m_dayList.count = places.length;
    skin.m_txtHarmDay.text = formatCNNumber(ownHarm);
    skin.m_txtRankDay.text = String(ownPlace || '-');
  }

  @d_interest(Events.VQ_FESTIVAL_TOTAL_RANK_LOADED)
  protected showTotal(): void {
    const { ownHarm, ownPlace } = this.model.total;
    this.skin.m_txtHarmTotal.text = formatCNNumber(ownHarm);
    this.skin.m_txtRankTotal.text = String(ownPlace || '-');
  }

  private challenge(): void {
    if (!this.model.isCanDo) showClientTips('已过期');
    else if (checkMapType(true)) getProxySync(ServiceId.VQ_FESTIVAL)?.bossChallenge_C2S();
  }
}
