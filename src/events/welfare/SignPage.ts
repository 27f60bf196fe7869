import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { SigninCfg } from '#tables/event/SigninCfg';
import { WelfareDB } from '#tables/event/WelfareDB';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Badge } from '#ui/badges/badges';
import { updateItemSlot } from '#ui/items/itemSlots';
import type { Page } from '#ui/tabbedScreen';
import { WelfareModel } from './WelfareModel';

type Cell = Live<'welfare', 'SignItem'>;

const PULSE = { least: 0.35, ms: 700 };

/** Page with the calendar of daily check-ins, each with its gift. */
export class SignPage implements Page {
  readonly badges = [Badge.WELFARE_SIGN];
  /** Light effect around the day for which the hero can check in. */
  private light: Cell['m_light'] | undefined;

  constructor(private readonly skin: Live<'welfare', 'Welfare'>) {
    skin.m_signList.itemRenderer = (index, cell) => this.showDay(this.days[index]!, cell);
    skin.m_signList.onItemTap((index) => this.sign(this.days[index]!));
  }

  private get model(): WelfareModel {
    return singleton(WelfareModel);
  }

  private get days(): readonly SigninCfg[] {
    return singleton(WelfareDB).getCellList();
  }

  hide(): void {
    this.stopPulse();
  }

  @d_interest(Events.SIGNIN_CHANGED)
  @d_interest(Events.SIGNIN_CLAIMED)
  show(): void {
    const { m_signList } = this.skin;
    const next = this.model.signCount;
    this.stopPulse();
    m_signList.count = this.days.length;
    if (this.model.signSteak()) this.pulse(m_signList.itemAt(next)?.m_light);
  }

  private showDay({ id, reward }: SigninCfg, cell: Cell): void {
    const item = singleton(GoodsConfigParse).getItemVOByArr(reward);
    updateItemSlot(item, cell, { effect: false, tips: !this.isInHand(id) });
    cell.m_txtName.text = item?.getName() ?? '';
    cell.m_txtDay.text = String(id);
    cell.m_state.page = this.stateOf(id);
    cell.m_badgeIcon.visible = this.model.signSteak() && this.model.canSign(id);
  }

  private stateOf(day: number): 'signed' | 'ready' | 'missed' | 'ahead' {
    if (day <= this.model.signCount) return 'signed';
    if (!this.isInHand(day)) return 'ahead';
    return this.model.signSteak() ? 'ready' : 'missed';
  }

  /** Returns whether the hero can check in for a day today, either at once or after the missed days before it. */
  private isInHand(day: number): boolean {
    const { signCount, otherSignCount } = this.model;
    if (this.model.signSteak()) return day === signCount + 1;
    return day > signCount && day <= signCount + otherSignCount;
  }

  private sign({ id }: SigninCfg): void {
    const { model } = this;
    if (!model.canSign(id)) return;
    getProxySync(ServiceId.WELFARE)?.signInGetReward_C2S({ isBuqian: !model.signSteak() });
  }

  private pulse(light: Cell['m_light'] | undefined): void {
    this.light = light;
    if (!light) return;
    const { least, ms } = PULSE;
    Global.getTween(light, { loop: true }).to({ alpha: least }, ms).to({ alpha: 1 }, ms);
  }

  private stopPulse(): void {
    if (this.light) Global.removeTweens(this.light);
    this.light = undefined;
  }
}
