import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { BeastState } from '#tables/camp/FactionsBossCfg';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { canEnterDungeon } from '#ui/instance/canEnterDungeon';
import { showPreview } from '#ui/instance/showPreview';
import { CampCallBossModel } from './CampCallBossModel';
import type { TribeCallBossService } from './TribeCallBossService';

/** Screen of the camp's beast, with a button that leads into the fight while the fight is open. */
export class CampCallBossMediator extends screen('campcallboss', 'CampCallBoss') {
  @d_dependProxy(ServiceId.TRIBE_CALL_BOSS) service!: TribeCallBossService;

  private get model(): CampCallBossModel {
    return singleton(CampCallBossModel);
  }

  override afterAllReady(): void {
    const { m_btn_enter, m_btn_reward } = this.skin;
    m_btn_enter.onClick(this.enter, this);
    m_btn_reward.onClick(() => toggle(ScreenId.CAMP_CALL_BOSS_REWARD, 1));
  }

  override awake(): void {
    const { m_bg, m_txt_name, m_rewardlist } = this.skin;
    const { bossid, preview } = this.model.curBoss;
    m_bg.url = getResUrl('p/camp/bossbg_01.jpg');
    m_txt_name.text = $DD.Monster[bossid]!.name;
    showPreview(m_rewardlist, preview);
    this.showState();
    this.service.tribeCallBossInfo_C2S();
  }

  override eachSecond(): void {
    this.showState();
  }

  @d_interest(Events.CAMP_BEAST_STATE_CHANGED)
  protected showState(): void {
    const { m_btn_enter, m_txt_cost } = this.skin;
    const { model } = this;
    const now = DateUtils.serverTime;
    const { WAITING, OPEN, OVER } = BeastState;
    m_btn_enter.visible = false;
    // The opening time is 0 until the server has sent it.
    if (model.worldBossOpenTimer === 0) return;
    if (model.curBoss.state === WAITING && now > model.worldBossOpenTimer) model.setState(OPEN);
    if (model.curBoss.state === OPEN && now > model.worldBossOverTimer) model.setState(OVER);
    const { state } = model.curBoss;
    const isWaiting = state === WAITING;
    m_btn_enter.visible = !isWaiting;
    m_btn_enter.enabled = state === OPEN;
    m_btn_enter.title = state === OVER ? '已结束' : '点击进入';
    m_txt_cost.text = isWaiting
      ? `${formatCountDownTime(model.worldBossOpenTimer - now)}后进入`
      : '';
  }

  private enter(): void {
    if (!canEnterDungeon()) return;
    this.service.tribeCallBossChallenge_C2S({ fubenId: this.model.curBoss.id });
  }
}
