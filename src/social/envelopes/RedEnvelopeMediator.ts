import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getRealName } from '#framework/text/getRealName';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showServerTips } from '#framework/tips/SystemTips';
import { EnvelopeState } from '#tables/shop/envelopes';
import { type Envelope, RedEnvelopeModel } from './RedEnvelopeModel';
import type { RedEnvelopeService } from './RedEnvelopeService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.RED_ENVELOPE]: RedEnvelopeMediator;
  }
}

const CAP_REACHED = 1038;
const ALLOWANCE = 4286;
const states: Partial<Record<number, string>> = {
  [EnvelopeState.TAKEN]: '已抢过',
  [EnvelopeState.EMPTY]: '已抢光',
};

/** Screen with the red envelopes of the server and of the hero's camp. */
export class RedEnvelopeMediator extends screen('redenvelope', 'RedEnvelope') {
  @d_dependProxy(ServiceId.RED_ENVELOPE) service!: RedEnvelopeService;

  private get model(): RedEnvelopeModel {
    return singleton(RedEnvelopeModel);
  }

  private get envelopes(): readonly Envelope[] {
    return this.model.getList(this.model.tabType);
  }

  override afterAllReady(): void {
    const { m_tab, m_list, m_btnSend, m_btnRefresh } = this.skin;
    m_list.itemRenderer = (index, row) => showEnvelope(row, this.envelopes[index]!);
    m_list.onItemTap((index) => this.open(this.envelopes[index]!));
    m_btnSend.onClick(() => toggle(ScreenId.RED_ENVELOPE_SEND, 1));
    m_btnRefresh.onClick(() => this.service.requestListC2S());
    m_tab.on('change', this.drawTab, this);
  }

  override awake(): void {
    this.model.sortListData();
    this.setTab(this.view.panelIndex);
    this.service.requestListC2S();
  }

  setTab(tab: number): void {
    this.skin.m_tab.index = Math.max(0, tab);
    this.drawTab();
  }

  @d_interest(Events.RED_ENVELOPES_CHANGED)
  @d_interest(Events.RED_ENVELOPE_SENT)
  protected drawTab(): void {
    const { model } = this;
    const { m_tab, m_list, m_txtTips, m_txtEmpty, m_btn0, m_btn1 } = this.skin;
    this.view.panelIndex = m_tab.index;
    model.tabType = m_tab.index + 1;
    m_list.count = this.envelopes.length;
    if (model.openId === undefined && m_list.count > 0) m_list.scrollTo(0);
    m_txtEmpty.visible = m_list.count === 0;
    m_txtTips.text = CodeUtil.getMsg(ALLOWANCE, model.totalGold, model.cap);
    m_btn0.isShowRedPoint(model.hasShijieBadge());
    m_btn1.isShowRedPoint(model.hasZongMenBadge());
  }

  private open({ id, state }: Envelope): void {
    const { totalGold, cap } = this.model;
    if (state === EnvelopeState.OPEN && totalGold >= cap) showServerTips(CAP_REACHED);
    else this.service.openRedEnvelopeById(id);
  }
}

function showEnvelope(row: Live<'redenvelope', 'RedEnvelopeItem'>, envelope: Envelope): void {
  const { state, roleName, desc } = envelope;
  row.m_c1.page = state === EnvelopeState.OPEN ? 'open' : 'closed';
  row.m_txtName0.text = row.m_txtName1.text = getRealName(roleName);
  row.m_txtContent.text = desc;
  row.m_txtStatus.text = states[state] ?? '';
}
