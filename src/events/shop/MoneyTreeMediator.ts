import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { createColorHtml } from '#framework/text/html';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { formatCNNumber } from '#framework/values/numberTexts';
import { acceptTap } from '#ui/acceptTap';
import { confirm } from '#ui/alert/confirm';
import { Badge } from '#ui/badges/badges';
import { CritLabel } from '#ui/raising/CritLabel';
import { MoneyTreeProxy } from './MoneyTreeProxy';
import type { MoneyTreeService } from './MoneyTreeService';

const SECOND = 1000;
const SHAKES = 7;
const LEFT = 0x3a6903;
const NONE_LEFT = 0x863404;

/** Screen of the money tree, which gives coins free of charge at intervals, and for diamonds in between. */
export class MoneyTreeMediator extends screen('moneytree', 'MoneyTree') {
  @d_dependProxy(ServiceId.MONEY_TREE) service!: MoneyTreeService;
  private crit!: CritLabel;

  private get tree(): MoneyTreeProxy {
    return singleton(MoneyTreeProxy);
  }

  override afterAllReady(): void {
    const { m_btnShake, m_baoji } = this.skin;
    this.crit = new CritLabel(m_baoji);
    this.registBadgeIcon(m_btnShake, [Badge.MONEY_TREE]);
    m_btnShake.onClick(this.shake, this);
  }

  override awake(): void {
    this.refresh();
  }

  override sleep(): void {
    timerUtil.remove(SECOND, this.tick, this);
    this.crit.hide();
  }

  @d_interest(Events.MONEY_TREE_CHANGED)
  protected refresh(): void {
    const { tree, skin } = this;
    const { isCooling, left, cfg } = tree;
    const count = createColorHtml(left, left > 0 ? LEFT : NONE_LEFT);
    skin.m_txtMoney.text = formatCNNumber(cfg.money);
    skin.m_txtCount.text = `${count}/${cfg.buyNumber}`;
    skin.m_txtCost.text = tree.price;
    skin.m_clock.visible = isCooling;
    skin.m_cost.visible = isCooling;
    skin.m_free.visible = !isCooling;
    if (isCooling) timerUtil.add(SECOND, this.tick, this);
    this.showTime();
    this.showCrit();
  }

  private showCrit(): void {
    const { tree, skin } = this;
    if (tree.baoji > 0) skin.m_shake.play();
    if (tree.baoji > 1) {
      this.crit.hide();
      this.crit.add(tree.baoji);
    }
    tree.baoji = 0;
  }

  private tick(): void {
    this.showTime();
    if (this.tree.isCooling) return;
    timerUtil.remove(SECOND, this.tick, this);
    this.skin.m_clock.visible = false;
    this.service.moneyTreeGetInfo_C2S();
  }

  private showTime(): void {
    this.skin.m_txtTime.text = formatCountDownTime(this.tree.shakeCD - DateUtils.serverTime);
  }

  private shake(): void {
    if (!acceptTap()) return;
    const { isCooling, price } = this.tree;
    const shake = () => this.service.shake_C2S(isCooling);
    const question = `是否确定花费${price}元宝使用摇钱树？`;
    if (isCooling) confirm(question, shake, { okLabel: '确定', alertDefine: SHAKES });
    else shake();
  }
}
