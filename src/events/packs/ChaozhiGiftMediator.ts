import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { ChargeBagDTO } from '#framework/net/messages.generated';
import { excutePayWay } from '#framework/pay/excutePayWay';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { showClientTips } from '#framework/tips/SystemTips';
import { getResUrl } from '#tables/getResUrl';
import { ChargeDB } from '#tables/shop/ChargeDB';
import { PayType } from '#tables/shop/PayType';
import { showRewards } from '../frame/rewards';
import { ChaozhiGiftModel } from './ChaozhiGiftModel';

/** Popup with packs for real money, each with its own end time. */
export class ChaozhiGiftMediator extends screen('chaozhigift', 'ChaozhiGift', {
  hasMaskShape: true,
}) {
  /** Packs by row of the list, so that a tap buys the visible pack even after the list was sorted again. */
  private readonly shown: ChargeBagDTO[] = [];

  override afterAllReady(): void {
    const { m_list, m_bg } = this.skin;
    m_bg.url = getResUrl('p/allactivity/chaozhilibao.jpg');
    m_list.itemRenderer = (index, row) => {
      const pack = singleton(ChaozhiGiftModel).list[index]!;
      this.shown[index] = pack;
      row.m_txtExplain.text = pack.explain;
      row.m_btnBuy.title = pack.state ? '已购买' : `${pack.money}元购买`;
      row.m_btnBuy.grayed = pack.state !== 0;
      showRewards(row.m_list, pack.reward);
      showTimeLeft(row, pack);
    };
    m_list.onPartTap('m_btnBuy', (index) => buy(this.shown[index]!));
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.CHAOZHI_GIFT_CHANGED)
  protected refresh(): void {
    const { length } = singleton(ChaozhiGiftModel).list;
    if (length === 0) this.close();
    else this.skin.m_list.count = length;
  }

  override eachSecond(): void {
    for (const [index, row] of this.skin.m_list.children.entries()) {
      showTimeLeft(row, this.shown[index]!);
    }
  }
}

function showTimeLeft(row: Live<'chaozhigift', 'PackItem'>, { endTime }: ChargeBagDTO): void {
  row.m_txtTime.text = `倒计时：${formatCountDownTime(endTime - DateUtils.serverTime)}`;
}

function buy({ state, money, bagName }: ChargeBagDTO): void {
  if (state !== 0) {
    showClientTips('已购买礼包');
    return;
  }
  const goods = singleton(ChargeDB).getChaozhiGiftID(money);
  excutePayWay(money, goods, `购买${bagName}`, PayType.VALUE_PACK, money);
}
