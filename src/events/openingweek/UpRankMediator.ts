import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { GiftDTO } from '#framework/net/messages.generated';
import { EventClock } from '../frame/EventClock';
import { type RaceHost, RaceTabs } from './RaceTabs';
import { UpRankModel } from './UpRankModel';
import type { UpRankService } from './UpRankService';

/** Screen of the weekly race with its ranking, targets and sale. */
export class UpRankMediator extends screen('uprank', 'UpRank') implements RaceHost {
  @d_dependProxy(ServiceId.UP_RANK) service!: UpRankService;
  readonly isCanDo = true;
  private tabs!: RaceTabs;
  private clock!: EventClock;

  override afterAllReady(): void {
    this.tabs = new RaceTabs(this.skin, this);
    this.clock = new EventClock(
      this.skin.m_txtTime,
      () => this.tabs.tab?.value2,
      (left) => {
        if (left <= 0) this.close();
      },
    );
  }

  override awake(): void {
    if (this.model.tabs.length === 0) {
      this.close();
      return;
    }
    this.tabs.select(0);
    this.clock.start();
  }

  override sleep(): void {
    this.clock.stop();
  }

  // ---- called by the tabs of a race

  get model(): UpRankModel {
    return singleton(UpRankModel);
  }

  requestTab(tab: string): void {
    if (tab === '1') this.service.upRankDetailInfo_C2S();
    else if (tab === '2') this.service.upRankMubiaoDetailInfo_C2S();
    else if (tab === '3') this.service.upRankMubiaoBag_C2S();
  }

  claim(id: number): void {
    this.service.upRankMubiaoGetAward_C2S({ id });
  }

  buy(id: string): void {
    this.service.upRankMubiaoBuyBag_C2S({ id });
  }

  canBuy(gift: GiftDTO): boolean {
    return this.model.canBuy(gift);
  }

  hasReward(): boolean {
    return this.model.updateMubiaoSteak();
  }

  // ---- updates from the server

  @d_interest(Events.UPRANK_RACE_LOADED)
  protected updateAll(): void {
    this.tabs.showRanks();
    this.tabs.showTitle(this.model.jingjiBg);
  }

  @d_interest(Events.UPRANK_TARGETS_CHANGED)
  protected updateMubiaoData(): void {
    this.tabs.showTargets();
    this.tabs.showTitle(this.model.curMubiao?.bg);
  }

  @d_interest(Events.UPRANK_GIFT_CHANGED)
  protected updateGift(): void {
    this.tabs.showGifts();
    this.tabs.showTitle(this.model.giftBg);
  }
}
