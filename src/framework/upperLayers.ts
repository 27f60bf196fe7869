import type { CodeParams } from './net/reply';

/**
 * What the framework asks of the layers above it. They fill this in at start; until then each entry does
 * the little that can be done without them.
 */
export const upperLayers = {
  showAlert(
    message: string,
    _callback?: Function,
    _receiver?: unknown,
    ..._options: unknown[]
  ): void {
    console.info(message);
  },
  hideAlert(): void {},
  /** The text of a result code. */
  getMsg(code: number): string {
    return String(code);
  },
  showServerTips(code: number, params?: CodeParams): void {
    console.info(code, ...(params ?? []));
  },
  bgMusicSwitch(): boolean {
    return false;
  },
  startBackgroundMusic(): void {},
  stopBackgroundMusic(): void {},
};
