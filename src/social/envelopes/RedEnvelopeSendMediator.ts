import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { WordFilter } from '#framework/text/WordFilter';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showServerTips } from '#framework/tips/SystemTips';
import { clamp } from '#framework/values/numbers';
import { EnvelopeType } from '#tables/shop/envelopes';
import { RedEnvelopeDB } from '#tables/shop/RedEnvelopeDB';
import { LONGEST_WISH } from '../chat/ChatProxy';
import { RedEnvelopeModel } from './RedEnvelopeModel';
import type { RedEnvelopeService } from './RedEnvelopeService';

const LEFT = 4281;
const WISH = 4282;
const Refusal = { DIAMONDS: 1002, SENT: 1035, NO_CAMP: 4285 } as const;

/** Popup for sending a red envelope: total of diamonds, number of shares and a wish. */
export class RedEnvelopeSendMediator extends screen('redenvelope', 'RedEnvelopeSend', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.RED_ENVELOPE) service!: RedEnvelopeService;
  /** Indexes of the chosen total of diamonds and of the chosen number of shares, in the lists of allowed values. */
  private cost = 0;
  private num = 0;

  override afterAllReady(): void {
    const { skin } = this;
    skin.m_txtDesc.maxLength = LONGEST_WISH;
    skin.m_btnCost0.onClick(() => this.choose(this.cost - 1, this.num));
    skin.m_btnCost1.onClick(() => this.choose(this.cost + 1, this.num));
    skin.m_btnNum0.onClick(() => this.choose(this.cost, this.num - 1));
    skin.m_btnNum1.onClick(() => this.choose(this.cost, this.num + 1));
    skin.m_btnPay.onClick(() => Core.charge());
    skin.m_btnSend.onClick(this.send, this);
  }

  override awake(): void {
    const { m_c1, m_txtDesc } = this.skin;
    this.choose(0, 0);
    this.reconnected();
    m_txtDesc.text = CodeUtil.getMsg(WISH);
    m_c1.index = Math.max(0, singleton(RedEnvelopeModel).tabType - 1);
  }

  override reconnected(): void {
    this.showOwn();
    this.showLeft();
  }

  @d_interest(Events.RED_ENVELOPES_CHANGED)
  protected showLeft(): void {
    const { mostSent, sendCount } = singleton(RedEnvelopeModel);
    this.skin.m_txtSendCount.text = CodeUtil.getMsg(LEFT, Math.max(0, mostSent - sendCount));
  }

  @d_interest(Events.HERO_MONEY_CHANGED)
  protected showOwn(): void {
    this.skin.m_txtOwn.text = Core.hero!.diamond;
  }

  private choose(cost: number, num: number): void {
    const { costData, numData } = singleton(RedEnvelopeDB);
    this.cost = clamp(cost, 0, costData.length - 1);
    this.num = clamp(num, 0, numData.length - 1);
    this.skin.m_txtCost.text = costData[this.cost]!;
    this.skin.m_txtNum.text = numData[this.num]!;
  }

  private send(): void {
    const { costData, numData, efData } = singleton(RedEnvelopeDB);
    const type = this.skin.m_c1.index + 1;
    const money = costData[this.cost]!;
    const obstacle = findObstacle(type, money);
    if (obstacle) {
      showServerTips(obstacle);
      return;
    }
    const context = WordFilter.wordCensor(this.skin.m_txtDesc.text);
    const efType = efData[this.cost] ?? 0;
    this.service.redEnvelopeSend_C2S({ type, money, count: numData[this.num]!, context, efType });
  }
}

function findObstacle(type: number, money: number): number | undefined {
  const { sendCount, mostSent } = singleton(RedEnvelopeModel);
  const { camp, diamond } = Core.hero!;
  if (sendCount >= mostSent) return Refusal.SENT;
  if (type === EnvelopeType.CAMP && camp === '0') return Refusal.NO_CAMP;
  return diamond < money ? Refusal.DIAMONDS : undefined;
}
