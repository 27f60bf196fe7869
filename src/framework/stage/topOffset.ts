/*
 * Chooses the source of the offset by platform: the first matching flag decides, and unknown
 * platforms get 0. Heights reported by a host are scaled to the stage, while those from
 * `upperLayers` are returned unchanged.
 */
import { platformFlags } from '../core/platform';
import { traceRelease } from '../log/log';
import { upperLayers } from '../upperLayers';
import { systemInfo } from './systemInfo';

/** Returns the height of the notch or status bar in stage pixels. */
export function topOffset(stageHeight: number): number {
  const flags = platformFlags();
  if (flags.iswx || flags.isqq) {
    const { system = '', statusBarHeight } = systemInfo(flags.iswx ? 'wx' : 'qq');
    // The operating system is known only here, so the shared flags are filled in as a side effect
    // of asking for the offset.
    flags.isWxIOS = system.includes('iOS');
    flags.isWxAndroid = system.includes('Android');
    traceRelease('barHeight:', statusBarHeight);
    return flags.isWxIOS || flags.isWxAndroid ? upperLayers.getLiuHaiHeight() : 0;
  }
  if (flags.isQgGame) {
    const info = systemInfo('qg');
    traceRelease('ResizeMgr: ', info);
    // With a top of 30, a height of 568 and a stage height of 1136, the offset is 60.
    return info.safeArea ? (info.safeArea.top * stageHeight) / info.safeArea.height : 0;
  }
  if (flags.isOppo) {
    // Without a screen height the ratio is 1.
    const { notchHeight = 0, screenHeight = stageHeight } = systemInfo('qg');
    return notchHeight > 0 ? (notchHeight * stageHeight) / screenHeight + 35 : 0;
  }
  const asksChannel =
    flags.isHuawei || flags.isVivo || flags.isBaidu || flags.isAndroidMicro || flags.isIOSMicro;
  return asksChannel ? upperLayers.getLiuHaiHeight() : 0;
}
