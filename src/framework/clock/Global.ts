import { device } from '#engine/device';
import { lifecycle } from '#engine/lifecycle';
import { getTween, removeTweens } from '#engine/time/Tween';
import { ticker } from '#engine/time/ticker';
import { Events } from '../core/Events';
import { dispatch, getProxySync } from '../core/Facade';
import { ServiceId } from '../core/ServiceId';
import { upperLayers } from '../upperLayers';
import { CallLater } from './CallLater';
import { tickMgr } from './tickMgr';
import { timerUtil } from './timerUtil';

/** Interval of heartbeats while the app is in the background. */
const BACKGROUND_HEARTBEAT_MS = 30_000;

/** The frame clock: the time of the current frame, and callbacks scheduled by it. */
class FrameClock {
  /** Milliseconds since 1970, read once per frame, or 0 before the first one. Never decreases. */
  now = 0;
  readonly getTween = getTween;
  readonly removeTweens = removeTweens;
  private readonly later = new CallLater();
  private readonly mobile = device.isMobile;
  private background = false;
  private _backTimer: ReturnType<typeof setInterval> | undefined;

  /** Starts the clock. Called once at the start, so that it is the first of all frame functions. */
  initTick(): void {
    ticker.add(this.tick, this);
    ticker.add(tickMgr.run, tickMgr);
    lifecycle.on('pause', this.pause, this);
    lifecycle.on('resume', this.resume, this);
  }

  callLater(callback: Function, delay?: number, thisObj?: unknown, ...args: unknown[]): void {
    this.later.callLater(callback, ticker.now, delay, thisObj, ...args);
  }

  clearCallLater(callback: Function, thisObj?: unknown): void {
    this.later.clearCallLater(callback, thisObj);
  }

  isMobile(): boolean {
    return this.mobile;
  }

  isBackgrounder(): boolean {
    return this.background;
  }

  private tick(time: number): void {
    this.now = time;
    this.later.tick(time);
    timerUtil.tick(time);
  }

  private pause(): void {
    if (this.mobile) {
      ticker.pause();
      upperLayers.stopBackgroundMusic();
    }
    this.background = true;
    dispatch(Events.APP_PAUSED);
    this._backTimer = setInterval(sendHeartbeat, BACKGROUND_HEARTBEAT_MS);
  }

  private resume(): void {
    if (this.mobile) {
      ticker.resume();
      if (upperLayers.bgMusicSwitch()) upperLayers.startBackgroundMusic();
    }
    clearInterval(this._backTimer);
    this.background = false;
    dispatch(Events.APP_RESUMED);
  }
}

/**
 * Sends a heartbeat while the frame clock is paused in the background. Uses the platform's timer, and ignores the limit
 * of requests.
 */
function sendHeartbeat(): void {
  getProxySync(ServiceId.ACCOUNT)?.send(1005, undefined, -1);
}

export const Global = new FrameClock();
