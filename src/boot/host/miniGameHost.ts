import { Core } from '#framework/core/Core';
import { platformFlags } from '#framework/core/platform';
import { NetBase } from '#framework/net/NetBase';
import type { WSNet } from '#framework/net/WSNet';
import { upperLayers } from '#framework/upperLayers';

/** Functions of an app that hosts mini-games */
interface MiniGameHost {
  onShow(callback: () => void): void;
  onHide(callback: () => void): void;
  /** Time in microseconds. */
  getPerformance(): { now(): number };
  getLaunchOptionsSync?(): { query?: { channel?: string; weixinadinfo?: string } };
  reportEvent?(name: string, data: object): void;
}

/** Microseconds in the background after which the host may have closed the connection without notice. */
const MAX_ABSENCE = 5_000_000;

function miniGameHost(): MiniGameHost | undefined {
  const { iswx, isqq } = platformFlags();
  const hosts = globalThis as unknown as Record<'wx' | 'qq', MiniGameHost>;
  if (iswx) return hosts.wx;
  return isqq ? hosts.qq : undefined;
}

/**
 * Handles the events of apps that host mini-games, such as going to the background. Elsewhere, the browser's events are
 * used.
 */
export function followMiniGameHost(): void {
  const host = miniGameHost();
  if (!host) return;
  host.onHide(() => onHideRule(host));
  host.onShow(() => onShowRule(host));
}

function onHideRule(host: MiniGameHost): void {
  Core.heroGameLastTime = host.getPerformance().now();
}

function onShowRule(host: MiniGameHost): void {
  if (upperLayers.bgMusicSwitch()) upperLayers.startBackgroundMusic();
  else upperLayers.stopBackgroundMusic();
  const left = Core.heroGameLastTime;
  Core.heroGameLastTime = 0;
  if (!left || host.getPerformance().now() - left < MAX_ABSENCE) return;
  const net = NetBase.getInstance() as WSNet;
  net.close();
  net.connect();
}

/** Id of the advertisement that led the player to the game. Empty outside of apps that host mini-games. */
export let advertId = '';

export function getLaunchChannelID(): void {
  const host = miniGameHost();
  if (!host) return;
  const options = host.getLaunchOptionsSync?.();
  const { channel, weixinadinfo } = options?.query ?? {};
  advertId = channel || weixinadinfo || (options ? '000' : '111');
  host.reportEvent?.('广告id', { id: advertId });
}
