import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { showClientTips } from '#framework/tips/SystemTips';
import type { OnlineCfg } from '#tables/event/OnlineCfg';
import { WelfareDB } from '#tables/event/WelfareDB';
import { WelfareState } from '#tables/event/WelfareState';
import { acceptTap } from '#ui/acceptTap';
import { Badge } from '#ui/badges/badges';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import { WelfareModel } from './WelfareModel';

const SECOND = 1000;
const MINUTE = 60;

/** Page with gifts for time online today. */
export class OnlinePage implements Page {
  readonly badges = [Badge.WELFARE_ONLINE];
  private gifts: OnlineCfg[] = [];
  /** States of the gifts when the list was last built. */
  private states = '';

  constructor(private readonly skin: Live<'welfare', 'Welfare'>) {
    const { m_onlineList } = skin;
    m_onlineList.itemRenderer = (index, row) => {
      const { time, reward, state } = this.gifts[index]!;
      row.m_state.page = state === WelfareState.CLAIMED ? 'done' : 'ready';
      row.m_txtName.text = `在线${time / MINUTE}分钟可领取`;
      row.m_txtProgress.text = this.timeLeft(this.gifts[index]!);
      row.m_btnGet.isShowRedPoint(state === WelfareState.READY);
      row.m_btnGet.grayed = state !== WelfareState.READY;
      showPreview(row.m_list, reward);
    };
    m_onlineList.onPartTap('m_btnGet', (index) => this.claim(this.gifts[index]!));
  }

  show(): void {
    this.gifts = [...singleton(WelfareDB).getOnlineList()].sort(byState);
    this.states = this.readStates();
    this.skin.m_onlineList.count = this.gifts.length;
  }

  /**
   * Rebuilds the list only if a state has changed. The event arrives each second, and a new list would jump under the
   * finger.
   */
  @d_interest(Events.ONLINE_REWARDS_LOADED)
  @d_interest(Events.ONLINE_REWARD_CHANGED)
  protected stateChanged(): void {
    if (this.readStates() !== this.states) this.show();
  }

  @d_interest(Events.ONLINE_TIME_TICK)
  protected tick(): void {
    for (const [index, gift] of this.gifts.entries()) {
      const row = this.skin.m_onlineList.itemAt(index);
      if (row) row.m_txtProgress.text = this.timeLeft(gift);
    }
  }

  private readStates(): string {
    return singleton(WelfareDB)
      .getOnlineList()
      .map(({ state }) => state)
      .join();
  }

  private timeLeft({ state, time }: OnlineCfg): string {
    const left =
      state === WelfareState.OPEN ? time * SECOND - singleton(WelfareModel).onlineTime : 0;
    return `倒计时：${formatCountDownTime(Math.max(0, left))}`;
  }

  private claim({ id, state }: OnlineCfg): void {
    if (state === WelfareState.CLAIMED || !acceptTap()) return;
    if (state === WelfareState.OPEN) showClientTips('领取时间没到');
    else getProxySync(ServiceId.WELFARE)?.signInTimeReward_C2S({ rewardId: id });
  }
}

/**
 * Compares gifts: claimable ones first, claimed ones last. Within these groups, the gift that needs the longest time
 * online is first.
 */
function byState(one: OnlineCfg, other: OnlineCfg): number {
  const rank = ({ state }: OnlineCfg) => (state === WelfareState.READY ? -1 : state);
  return rank(one) - rank(other) || other.time - one.time;
}
