import type { GameEvent } from '#engine/EventDispatcher';
import type { Button } from '#engine/ui/Button';
import type { UITextField } from '#engine/ui/UITextField';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards, showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import type { EntryDTO2 } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { shareOfPool } from '#tables/event/PoolShare';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { purse } from '#tables/purse';
import { confirm } from '#ui/alert/confirm';
import { iconOf, updateItemSlot } from '#ui/items/itemSlots';
import { isPayHidden } from '../pay/isPayHidden';
import type { LotteryGroup } from './LotteryGroup';
import type { LotteryService } from './LotteryService';
import { LotteryTicketModel } from './LotteryTicketModel';
import { RollContainer } from './RollContainer';

const REST_MS = 1000;
const NO_DIAMONDS = 1002;
/** Id of the question before a draw. The game stores under it that the player does not want to be asked again. */
const DRAWS_ALERT = 9;

const itemOf = (id: string, count = 0): ItemVO | undefined =>
  singleton(GoodsConfigParse).getItemVOByArr([id, count]);

/**
 * Screen of the lotteries. Each has a ring of prizes; one also has a prize pool, which grows with each draw of all
 * players.
 */
export class LotteryTicketMediator extends screen('lotteryticket', 'LotteryTicket') {
  @d_dependProxy(ServiceId.LOTTERY) service!: LotteryService;
  private ring!: RollContainer;
  private groupId: string | undefined;
  /** Whether a draw is running, from the server's answer until the player has seen the prize. */
  private isRolling = false;
  /**
   * Prize of the running draw. Kept here, because the server may replace the lottery before the screen shows the prize.
   */
  private prize: ItemVO | undefined;

  private get model(): LotteryTicketModel {
    return singleton(LotteryTicketModel);
  }

  private get group(): LotteryGroup | undefined {
    return this.model.group(this.groupId);
  }

  private get slots() {
    const { skin } = this;
    return [
      ...[skin.m_slot0, skin.m_slot1, skin.m_slot2, skin.m_slot3, skin.m_slot4, skin.m_slot5],
      ...[skin.m_slot6, skin.m_slot7, skin.m_slot8, skin.m_slot9, skin.m_slot10, skin.m_slot11],
    ];
  }

  /**
   * Whether draws and changes of tabs must wait for the end of a draw. Otherwise the prize would seem to belong to
   * another lottery.
   */
  private get isBusy(): boolean {
    return this.isRolling || this.service.isDrawing;
  }

  override afterAllReady(): void {
    const { m_tabList, m_winList, m_btn1, m_btn10 } = this.skin;
    this.ring = new RollContainer(this.slots, () => this.landed());
    m_tabList.itemRenderer = (index, tab) => {
      tab.title = this.model.groups[index]!.groupName;
    };
    m_tabList.onItemTap((index) => this.turnTo(index));
    m_winList.itemRenderer = (index, line) => {
      line.m_txtWin.text = this.group?.history[index] ?? '';
    };
    m_btn1.onClick(() => this.draw(1));
    m_btn10.onClick(() => this.draw(10));
  }

  override awake(): void {
    if (!this.group) this.groupId = this.model.groups[0]?.groupId;
    this.showGroups();
    this.askForGroup();
  }

  override sleep(): void {
    Global.clearCallLater(this.rest, this);
    this.ring.reset();
    this.isRolling = false;
    this.groupId = undefined;
  }

  // ---- choice of a lottery

  private turnTo(index: number): void {
    if (!this.isBusy) this.groupId = this.model.groups[index]?.groupId;
    this.showGroups();
    this.askForGroup();
  }

  private askForGroup(): void {
    if (this.groupId !== undefined) this.service.getLotteryInfo_C2S(this.groupId);
  }

  /**
   * Updates the tabs when the server has replaced the lotteries, at midnight or after a reconnect. Their prizes and
   * prices are requested separately.
   */
  @d_interest(Events.LOTTERY_GROUPS_CHANGED)
  protected updateGroups(): void {
    const { group } = this;
    if (!group) {
      this.close();
      return;
    }
    this.showGroups();
    if (group.endTime === undefined) this.askForGroup();
  }

  private showGroups(): void {
    const { m_tabList } = this.skin;
    const { groups } = this.model;
    m_tabList.count = groups.length;
    m_tabList.selectedIndex = groups.findIndex(({ groupId }) => groupId === this.groupId);
    if (!this.isRolling) this.showGroup();
  }

  private showGroup(): void {
    const { group, skin } = this;
    if (!group?.endTime) return;
    const { m_txtRule, m_btn10, m_pool } = skin;
    for (const [index, slot] of this.slots.entries()) {
      const { key = '', value } = group.data[index] ?? {};
      const share = shareOfPool[key];
      updateItemSlot(itemOf(key, value), slot);
      if (share) slot.m_txtCount.text = `${100 * share}%`;
    }
    m_txtRule.text = group.rule;
    m_btn10.visible = group.cost10 !== 0;
    m_pool.visible = this.model.hasPool(group);
    this.showPrices();
    this.showWins();
    this.eachSecond();
  }

  @d_interest(Events.LOTTERY_HISTORY_CHANGED)
  protected showWins(): void {
    const { m_winList, m_noWins } = this.skin;
    const count = this.group?.history.length ?? 0;
    m_winList.count = count;
    m_noWins.visible = count === 0;
    if (count > 0) m_winList.scrollTo(count - 1);
  }

  /** Shows the amount in the prize pool. Waits while a draw is running, because a change would reveal the prize. */
  @d_interest(Events.LOTTERY_POOL_CHANGED)
  protected showPool(): void {
    if (this.isBusy || !this.group) return;
    this.skin.m_txtPool.text = formatCNNumber(this.group.allMoney);
  }

  override eachSecond(): void {
    const { group } = this;
    if (!group) {
      this.close();
      return;
    }
    if (group.endTime === undefined) return;
    const left = group.endTime - DateUtils.serverTime;
    if (left < 0) this.close();
    this.skin.m_txtTime.text = `倒计时：${formatCountDownTime(left)}`;
    if (!this.isRolling) this.ring.step();
    this.showPool();
  }

  // ---- prices of draws

  @d_interest(Events.BAG_CHANGED)
  protected showPrices(): void {
    const { group, skin } = this;
    if (!group?.endTime) return;
    showPrice(skin.m_btn1, group.costItem1, group.cost);
    showPrice(skin.m_btn10, group.costItem10, group.cost10);
  }

  private draw(count: 1 | 10): void {
    const { group, service } = this;
    if (!group?.endTime || this.isBusy) return;
    const [ticket, cost] =
      count === 1 ? [group.costItem1, group.cost] : [group.costItem10, group.cost10];
    const act = () => {
      if (count === 1) service.lottery_C2S(group.groupId);
      else service.lottery10Times_C2S(group.groupId);
    };
    if (ticket && owns(ticket)) act();
    else if (ticket && isPayHidden()) showItemWay(itemOf(ticket.key!)!.cfg);
    else if (!purse.canPay([Currency.DIAMOND, cost])) showClientTips(NO_DIAMONDS);
    else confirm(`你确定要花费${cost}元宝吗？`, act, { alertDefine: DRAWS_ALERT });
  }

  // ---- ring of prizes

  @d_interest(Events.LOTTERY_DRAWN)
  protected roll({ data }: GameEvent<string>): void {
    const { group } = this;
    if (group?.groupId !== data) return;
    const { key = '', value } = group.data[group.rewardIndex] ?? {};
    this.prize = key in shareOfPool ? itemOf(Currency.DIAMOND, group.cacheYB) : itemOf(key, value);
    this.isRolling = true;
    this.ring.roll(group.rewardIndex);
  }

  private landed(): void {
    showGetRewards([this.prize]);
    Global.callLater(this.rest, REST_MS, this);
  }

  private rest(): void {
    this.isRolling = false;
    this.showGroup();
  }
}

const owns = ({ key = '', value = 0 }: EntryDTO2): boolean => purse.canPay([key, value]);

/** Shows the price in tickets if the hero has enough of them, otherwise in diamonds. */
function showPrice(
  button: Button & { m_txtCost: UITextField },
  ticket: EntryDTO2 | undefined,
  cost: number,
): void {
  const paysTicket = ticket !== undefined && (owns(ticket) || isPayHidden());
  const { key = '', value } = paysTicket ? ticket : { key: Currency.DIAMOND };
  button.icon = iconOf(itemOf(key)!.cfg);
  button.m_txtCost.text = paysTicket ? `${purse.count(key)}/${value}` : String(cost);
}
