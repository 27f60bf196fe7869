import { platformFlags } from '#framework/core/platform';

/** Returns the name by which the game server knows the page's distribution channel. The Android app counts as "web". */
export function channelId(): string {
  const flags = platformFlags();
  const name = globalThis.platform?.name ?? '';
  if (flags.iswx) return 'wxgame';
  if (flags.isqq || flags.isBricks) return 'qqgame';
  if (flags.isQgGame) return name;
  if (flags.isOppo) return 'oppo';
  if (flags.isWeb) return 'web';
  if (flags.isWebKFO) return 'webKFO';
  if (flags.isHuawei) return 'huawei';
  if (flags.isTovexgame) return 'tovex_game';
  if (flags.isOmsa) return 'omsa';
  if (flags.isVivo) return 'vivo';
  if (flags.isZalik || flags.isH5) return name;
  if (flags.isBaidu) return 'baidugame';
  return flags.isAndroidMicro || flags.isIOSMicro ? 'web' : 'dev';
}
