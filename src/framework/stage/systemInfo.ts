/** Data about the phone from hosts for mini-games. */
interface SystemInfo {
  system?: string;
  statusBarHeight?: number;
  notchHeight?: number;
  screenHeight?: number;
  /**
   * Callers use `top` only in proportion to `height`, so the unit doesn't matter.
   */
  safeArea?: { top: number; height: number };
}

interface MiniGameHost {
  getSystemInfoSync(): SystemInfo | string;
}

/**
 * Returns an empty object if the global doesn't exist, so callers need defaults for all fields.
 */
export function systemInfo(name: 'wx' | 'qq' | 'qg'): SystemInfo {
  const host = (globalThis as Record<string, unknown>)[name] as MiniGameHost | undefined;
  const info = host?.getSystemInfoSync() ?? {};
  return typeof info === 'string' ? JSON.parse(info) : info;
}
