import { guard } from '../faults';

type Callback = (data?: any) => void;

/** Names of the framework's events, and their listeners. */
export class FrameworkEvents {
  readonly Events = Object.freeze({
    RECEIVE_AWARD: 'receive_award',
    RECEIVE_INVITE_AWARD: 'receive_invite_award',
    RECEIVE_ONLINE_AWARD: 'receive_online_award',
    RECEIVE_SIGN_AWARD: 'receive_sign_award',
    SIGN_FEEDBACK: 'sign_feedback',
    RECEIVE_BOOKMARK_AWARD: 'receive_bookmark_award',
    RECEIVE_WXKF_AWARD: 'receive_wxkf_award',
    VOICE_RECOVER: 'voice_recover',
    LAYER_SHOW: 'vqlayer_show',
    LAYER_CLOSE: 'vqlayer_close',
    BANNER_RESHOW: 'banner_reshow',
    APP_SHOW: 'vqapp_show',
    APP_HIDE: 'vqapp_hide',
    AD_VIDEO_LIMITED: 'advideo_limited',
    RECEIVE_LUCKY_AWARD: 'receive_lucky_award',
    LUCKY_FEEDBACK: 'lucky_feedback',
    AD_VIDEO_CLOSED: 'advideo_closed',
    AUDIO_INTERRUPT_BEGIN: 'audio_interrupt_begin',
    AUDIO_INTERRUPT_END: 'audio_interrupt_end',
    RECORD_START: 'record_start',
    RECORD_STOP: 'record_stop',
    RECORD_ERROR: 'record_error',
    RECORD_PAUSE: 'record_pause',
    RECORD_RESUME: 'record_resume',
    RECORD_FEEDBACK: 'record_feedback',
    RECORD_SHARE_FEEDBACK: 'record_share_feedback',
    GOTO_APP_RESULT: 'goto_app_result',
    PROMOTION_DATA_READY: 'promotion_data_ready',
    PROMOTION_PANEL_CLOSED: 'promotion_panel_closed',
    PROMOTION_PANEL_OPEN: 'promotion_panel_open',
    GOODS_EXCHANGE_BUY: 'goods_exchange_buy',
    GOODS_EXCHANGE_SELECTED_UPDATE: 'goods_exchange_selected_update',
    GOODS_EXCHANGE_SUCCESS: 'goods_exchange_success',
    BANNER_MANUAL_SHOW: 'banner_manual_show',
    BANNER_MANUAL_HIDE: 'banner_manual_hide',
  });
  private readonly registered = new Map<string, { self: unknown; cb: Callback }[]>();

  on(name: string, self: unknown, cb: Callback): void {
    this.registered.set(name, [...(this.registered.get(name) ?? []), { self, cb }]);
  }

  remove(name: string, self: unknown): void {
    const entries = this.registered.get(name);
    if (entries)
      this.registered.set(
        name,
        entries.filter((entry) => entry.self !== self),
      );
  }

  /** Calls the listeners of an event, or with `lastOnly` just the one registered last. */
  emit(name: string, data?: unknown, lastOnly = false): void {
    const entries = this.registered.get(name) ?? [];
    for (const { self, cb } of lastOnly ? entries.slice(-1) : entries) {
      guard(() => cb.call(self, data));
    }
  }

  /** Returns whether the event has ever had a listener. */
  find(name: string): boolean {
    return this.registered.has(name);
  }
}
