import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import { substitute } from '#framework/values/texts';
import { getResUrl } from '#tables/getResUrl';
import { EventClock } from '../frame/EventClock';
import { showRewards } from '../frame/rewards';
import { LunXunModel } from './LunXunModel';
import type { LunXunService } from './LunXunService';

const GREEN = 0x05d814;
const medals = ['first', 'second', 'third'] as const;

/**
 * Screen of the daily race, in which all players compete for the highest score: the hero's next target, and the
 * ranking.
 */
export class LunXunMediator extends screen('lunxun', 'LunXun') {
  @d_dependProxy(ServiceId.LUN_XUN) service!: LunXunService;
  private clock!: EventClock;

  private get model(): LunXunModel {
    return singleton(LunXunModel);
  }

  override afterAllReady(): void {
    const { m_rankList, m_btnGet, m_btnGift, m_txtTime } = this.skin;
    this.clock = new EventClock(m_txtTime, () => this.model.endTime);
    m_btnGet.onClick(() => this.service.getAward_C2S());
    m_btnGift.onClick(() => toggle(ScreenId.GIFT_ACTIVITY, 1, true, ScreenId.LUN_XUN));
    m_rankList.itemRenderer = (index, row) => {
      const { rank, roleName, score = 0, score2, reward } = this.model.advance[index]!;
      const medal = medals[index];
      const value = score2 || score;
      row.m_medal.visible = medal !== undefined;
      if (medal) row.m_medal.m_place.page = medal;
      row.m_medal.m_txtPlace.text = String(rank);
      row.m_txtRank.text = medal ? '' : String(rank);
      row.m_txtName.text = roleName || '虚位以待';
      row.m_vip.visible = false;
      row.m_txtValue.text = value ? `积分:${UBB.color(String(value), GREEN)}` : '';
      showRewards(row.m_rewardList, reward);
    };
  }

  override awake(): void {
    this.service.getInfo_C2S();
    this.updateAll();
    this.clock.start();
  }

  override sleep(): void {
    this.clock.stop();
  }

  @d_interest(Events.LUNXUN_LOADED)
  protected updateAll(): void {
    const { skin, model } = this;
    const picture = `${ResPrefix.P}dailyadvanced/${appendPNG(model.bg)}`;
    skin.m_titlePicture.url = model.bg && getResUrl(picture);
    skin.m_txtLabel.text = model.label;
    skin.m_txtNext.text = model.nextlabel || '敬请期待';
    skin.m_txtRule.text = model.rule;
    skin.m_txtRank.text = `我的排名:${model.myRank || '暂未上榜'}`;
    skin.m_txtLimit.text = `上榜条件:${model.limitmsg}`;
    skin.m_rankList.count = model.advance.length;
    this.updateScore();
  }

  @d_interest(Events.LUNXUN_SCORE_CHANGED)
  protected updateScore(): void {
    const { m_txtScore, m_txtTarget, m_rewardList, m_btnGet, m_finished } = this.skin;
    const { sorce, targets, isFinished } = this.model;
    m_txtScore.text = `我的积分:${sorce}`;
    m_txtTarget.text = targets ? substitute(targets.rule, targets.score) : '';
    showRewards(m_rewardList, targets?.reward);
    m_btnGet.visible = targets !== undefined && !isFinished;
    m_btnGet.isShowRedPoint(this.model.updateSteak());
    m_finished.visible = isFinished;
  }
}
