import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';

/**
 * Functions by screen id that return whether an event has something to show. If its icon has a countdown, the function
 * returns the end time instead. Features add them at the first connection: `eventData.set(ScreenId.UP_RANK, () =>
 * model.tabs.length > 0)`.
 */
export const eventData = new Map<number, () => unknown>();

/** Describes when the icon of an event is visible. Only `screen` and `events` are required. */
export interface EventIcon {
  screen: number;
  /** Events after which the icon is updated. */
  events: readonly number[];
  /** Returns whether the event has something to show. Replaces the function in `eventData`. */
  hasData?: () => unknown;
  /**
   * Whether the icon appears again when its event has something to show again. By default, an icon that was hidden for
   * lack of data stays hidden for the rest of the session.
   */
  returns?: boolean;
  /** Whether the icon ignores its event's data until its screen is unlocked. */
  unlockFirst?: boolean;
  /** Whether the icon is visible while its screen is locked. */
  ignoresLock?: boolean;
  /**
   * Whether unlocking the feature may show the icon again after it was hidden for lack of data. By default it may not.
   */
  staysReady?: boolean;
}

/** Returns whether sales are allowed. An iOS host that is reviewing the game must not see any. */
const maySell = () => !(platformFlags().isWxIOS && globalThis.vq?.isVerify);

export const eventIcons: readonly EventIcon[] = [
  { screen: ScreenId.VITALITY_GIFT, events: [Events.VITALITY_GIFT_CHANGED], returns: true },
  { screen: ScreenId.SEVEN_LOGIN, events: [Events.SEVEN_LOGIN_CHANGED], ignoresLock: true },
  { screen: ScreenId.ZERO_GIFT, events: [Events.ZERO_GIFT_CHANGED], returns: true },
  { screen: ScreenId.SEVEN_DAY_TARGET, events: [Events.SEVEN_DAY_TARGET_CHANGED], returns: true },
  { screen: ScreenId.CHAOZHI_GIFT, events: [Events.CHAOZHI_GIFT_CHANGED], returns: true },
  { screen: ScreenId.LOTTERY_TICKET, events: [Events.LOTTERY_GROUPS_CHANGED], returns: true },
  { screen: ScreenId.ALL_ACTIVITY, events: [Events.ALL_ACTIVITY_TABS_CHANGED], returns: true },
  { screen: ScreenId.GROUP_PURCHASE, events: [Events.GROUP_PURCHASE_LOADED], returns: true },
  { screen: ScreenId.CHECKER_BOARD, events: [Events.CHECKERBOARD_LOADED], returns: true },
  { screen: ScreenId.GIFT_ACTIVITY, events: [Events.GIFT_ACTIVITY_TABS_CHANGED] },
  { screen: ScreenId.UP_RANK, events: [Events.UPRANK_TABS_CHANGED] },
  { screen: ScreenId.SEVEN_ACTIVITY, events: [Events.SEVEN_ACTIVITY_TABS_CHANGED] },
  { screen: ScreenId.LUN_XUN, events: [Events.LUNXUN_LOADED] },
  { screen: ScreenId.MORE_CHARGE, events: [Events.MORE_CHARGE_CHANGED] },
  {
    screen: ScreenId.GROW_FUND,
    events: [Events.GROW_FUND_STATE_CHANGED, Events.GROW_FUND_REWARD_CHANGED],
    hasData: () => maySell() && eventData.get(ScreenId.GROW_FUND)?.(),
  },
  {
    screen: ScreenId.VIP_CARD,
    events: [Events.PRIVILEGE_CARDS_LOADED, Events.PRIVILEGE_CARD_CHANGED],
    hasData: maySell,
  },
  {
    screen: ScreenId.FOLLOW,
    events: [Events.FOLLOW_REWARD_CLAIMED],
    hasData: () => globalThis.platform?.showSubscribe,
    returns: true,
  },
  {
    screen: ScreenId.INVITE,
    events: [Events.SHARE_REWARD_CLAIMED],
    hasData: () => globalThis.platform?.showInvite,
    returns: true,
  },
  {
    screen: ScreenId.VQ_CHARGE_BAG,
    events: [Events.VQ_CHARGE_BAG_CHANGED],
    hasData: () => Core.firstOneCharge !== 1,
    returns: true,
    unlockFirst: true,
    staysReady: true,
  },
  {
    screen: ScreenId.VQ_SINGLE_CHARGE,
    events: [Events.VQ_SINGLE_CHARGE_CHANGED],
    returns: true,
    unlockFirst: true,
  },
  {
    screen: ScreenId.VQ_FESTIVAL,
    events: [Events.VQ_FESTIVAL_LOADED],
    returns: true,
    unlockFirst: true,
  },
];
