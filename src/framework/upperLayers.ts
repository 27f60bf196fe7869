/** A question to the player. Absent fields get the dialogue's own texts. */
export interface AlertParams {
  message: string;
  title?: string;
  okLabel?: string;
  noLabel?: string;
  /** Two buttons, unless this is false. */
  showNo?: boolean;
  /** Gets 1 = confirmed, 0 = cancelled, 2 = time ran out, if it declares a parameter. */
  callback?: Function;
  thisObj?: unknown;
  data?: unknown;
  /** Seconds until the dialogue closes by itself. */
  timer?: number;
  /** The key under which the player may have the answer remembered. */
  alertDefine?: number;
}

/**
 * What the framework asks of the layers above it. They fill this in at start; until then each entry does
 * the little that can be done without them.
 */
export const upperLayers = {
  showAlert(params: AlertParams): void {
    console.info(params.message);
  },
  hideAlert(): void {},
  /** The text of a result code. */
  getMsg(code: number): string {
    return String(code);
  },
  /** Shows a result code's text with the reply's values in it. */
  showServerTips(code: number, params?: readonly string[]): void {
    console.info(code, ...(params ?? []));
  },
  /** The height of the phone's notch, in stage pixels. */
  getLiuHaiHeight(): number {
    return 0;
  },
  bgMusicSwitch(): boolean {
    return false;
  },
  startBackgroundMusic(): void {},
  stopBackgroundMusic(): void {},
};
