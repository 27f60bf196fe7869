import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { excutePayWay } from '#framework/pay/excutePayWay';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { showClientTips } from '#framework/tips/SystemTips';
import { FESTIVAL_CARD_ID, PayType } from '#tables/shop/PayType';
import { tabbedScreen } from '#ui/tabbedScreen';
import { EventClock } from '../frame/EventClock';
import { BagPage } from './BagPage';
import { BossPage } from './BossPage';
import { RankPage } from './RankPage';
import { TargetPage } from './TargetPage';
import { VQFestivalModel } from './VQFestivalModel';

/** Screen of the festival, with a boss that all players fight a few times a day. */
export class VQFestivalMeidator extends tabbedScreen('vqfestival', 'VQFestival') {
  private clock!: EventClock;

  private get model(): VQFestivalModel {
    return singleton(VQFestivalModel);
  }

  override afterAllReady(): void {
    const { skin } = this;
    const { m_btn0, m_btn1, m_btn2, m_btn3 } = skin;
    this.setPages(
      skin.m_c1,
      [m_btn0, m_btn1, m_btn2, m_btn3],
      [new BossPage(skin), new RankPage(skin), new BagPage(skin), new TargetPage(skin)],
    );
    skin.m_btnRule.onClick(() => this.showHelp('玩法说明', 'help_rule.png'));
    skin.m_btnRankHelp.onClick(() => this.showHelp('冲榜说明', 'help_rank.png'));
    skin.m_btnCard.onClick(this.showCard, this);
    const endTime = () => (this.model.isCanDo ? this.model.endTimeTotal : undefined);
    this.clock = new EventClock(skin.m_txtTime, endTime, (left) => this.tick(left), '');
  }

  override awake(): void {
    this.skin.m_btn0.title = this.model.title;
    this.skin.m_bg.url = this.model.picture('bg_boss.png');
    super.awake();
    this.clock.start();
  }

  override sleep(): void {
    this.clock.stop();
    super.sleep();
  }

  /** Refreshes the screen on a new day, or closes it when the festival is over. */
  @d_interest(Events.VQ_FESTIVAL_LOADED)
  protected reload(): void {
    this.page?.show();
    this.clock.tick();
  }

  private tick(left: number): void {
    if (left < 0) {
      this.close();
      return;
    }
    const today = this.model.endTime - DateUtils.serverTime;
    this.skin.m_txtTimeDay.text = today > 0 ? formatCountDownTime(today) : '已结束';
  }

  private showHelp(title: string, picture: string): void {
    const help = { title, imgUrl: this.model.picture(picture), btnName: '确 定' };
    mediatorExec(ScreenId.IMAGE_TIP, false, 'showHelp', true, help);
  }

  // ---- card that players buy for the festival

  private showCard(): void {
    const { model } = this;
    const title = `激活${model.cardName}`;
    if (model.hasCard) this.showHelp(title, 'help_zmk.png');
    else if (!model.isCanDo) showClientTips('已过期');
    else {
      const offer = { title, imgUrl: model.picture('help_zmk.png'), btnName: '激 活' };
      const callback = () => this.buyCard();
      mediatorExec(ScreenId.IMAGE_TIP, false, 'showHelp', true, { ...offer, callback });
    }
  }

  private buyCard(): void {
    const { cardRmb, cardName } = this.model;
    excutePayWay(cardRmb, FESTIVAL_CARD_ID, `购买${cardName}`, PayType.FESTIVAL_CARD);
  }

  @d_interest(Events.VQ_FESTIVAL_CARD_BOUGHT)
  protected cardBought(): void {
    toggle(ScreenId.IMAGE_TIP, -1);
  }
}
