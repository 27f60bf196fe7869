import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import type { ExchangeDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { showClientTips } from '#framework/tips/SystemTips';
import { RewardState } from '#tables/event/RewardState';
import { getResUrl } from '#tables/getResUrl';
import { acceptTap } from '#ui/acceptTap';
import { getBagIsFull } from '#ui/bag/getBagIsFull';
import type { Page } from '#ui/tabbedScreen';
import { showPrice, showRewards } from '../frame/rewards';
import { AllActivityModel } from './AllActivityModel';
import type { AllActivityService } from './AllActivityService';

const RED = 0xbd1f1f;
/** Colour of the number of owned items if there are enough of them, readable on paper. */
const GREEN = 0x2a9131;

const leftOf = ({ maxCount = 0, count = 0 }: ExchangeDTO): number => maxCount - count;

/** Page on which items are exchanged for others. */
export class ExchangePage implements Page {
  constructor(
    private readonly skin: Live<'allactivity', 'AllActivity'>,
    private readonly service: AllActivityService,
    private readonly type: () => string,
  ) {
    const { m_exchangeList } = skin;
    m_exchangeList.itemRenderer = (index, row) => {
      const exchange = this.exchanges[index]!;
      const left = leftOf(exchange);
      row.m_txtName.text = exchange.rule ?? '';
      row.m_txtLimit.text = `个人限量:${UBB.color(String(left), left > 0 ? GREEN : RED)}`;
      row.m_btnExchange.isShowRedPoint(exchange.state === RewardState.READY);
      row.m_btnExchange.grayed = exchange.state !== RewardState.READY;
      showPrice(row.m_costList, exchange.consume);
      showRewards(row.m_rewardList, exchange.reward);
    };
    m_exchangeList.onPartTap(
      'm_btnExchange',
      (index) => acceptTap() && this.exchange(this.exchanges[index]!),
    );
  }

  private get exchanges(): readonly ExchangeDTO[] {
    return singleton(AllActivityModel).exchanges.get(this.type()) ?? [];
  }

  private exchange(exchange: ExchangeDTO): void {
    const { id = '', state = RewardState.OPEN } = exchange;
    if (state === RewardState.OPEN) {
      showClientTips(leftOf(exchange) > 0 ? '兑换条件不足！' : '兑换次数不足！');
    } else if (state === RewardState.READY && !getBagIsFull(true)) {
      this.service.exchange_C2S({ exchangeId: id });
    }
  }

  show(): void {
    this.refresh();
    this.service.getExchangeInfo_C2S({ type: this.type() });
  }

  hide(): void {
    this.skin.m_exchangeList.count = 0;
  }

  @d_interest(Events.ALL_ACTIVITY_EXCHANGE_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { m_exchangeList, m_header, m_txtRule } = this.skin;
    const [first] = this.exchanges;
    m_exchangeList.count = this.exchanges.length;
    if (!first) return;
    m_header.url = getResUrl(`p/allactivity/${first.bg}.jpg`);
    m_txtRule.text = first.explain ?? '';
  }
}
