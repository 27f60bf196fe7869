import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';

/** The currencies at the top of a screen, while the screen is on the stage. */
export interface PanelTop {
  setSkin(skin: UIComponent): void;
  /** Shows another currency beside the diamonds. */
  showMoneyType(itemId: string | number): void;
  recycle(): void;
}

/** A red dot on a button. It is visible while at least one of its badges reports that the player can do something. */
export interface BadgeIcon {
  scaleX: number;
  scaleY: number;
  addParent(target: UIObject, right: boolean, dx: number, dy: number, onParent: boolean): void;
  /** Called after each check of the badges. `isDue` is whether the dot is visible now. */
  looked?(isDue: boolean): void;
  /** Checks at once whether the dot has to be visible. */
  update(): void;
  dispose(): void;
}

/** A question to the player. Missing fields have default texts. */
export interface AlertParams {
  message: string;
  title?: string;
  okLabel?: string;
  noLabel?: string;
  /** Whether there are two buttons. Default: true. */
  showNo?: boolean;
  /** Called with 1 for yes, 0 for no and 2 after the time is up, if it declares a parameter. */
  callback?: Function;
  thisObj?: unknown;
  data?: unknown;
  /** Seconds after which the dialogue closes by itself. */
  timer?: number;
  /** Key under which the player can save the answer. */
  alertDefine?: number;
}

/** Functions that the framework needs from the layers above it. They replace the defaults at the start. */
export const upperLayers = {
  showAlert(params: AlertParams): void {
    console.info(params.message);
  },
  /** Hides the alert. If a question is given, hides the alert only if it shows this question. */
  hideAlert(_question?: AlertParams): void {},
  /** Returns whether a screen or one of its tabs is unlocked. */
  checkModuleOpenByPanelID(_moduleId: number, _page?: number): boolean {
    return true;
  },
  /** Returns what the player has to do to unlock a screen or tab. */
  getUnlockText(_moduleId: number, _page?: number): string {
    return '';
  },
  /** Tells the player that a tapped feature is not available yet. */
  tellNotOpen(): void {},
  getPanelTop(): PanelTop | undefined {
    return undefined;
  },
  createBadgeIcon(_badgeIds: readonly number[]): BadgeIcon {
    return { scaleX: 1, scaleY: 1, addParent() {}, update() {}, dispose() {} };
  },
  /** Returns the address of a resource such as "p/lib/panelbg.png". */
  getResUrl(path: string): string {
    return `resource/zhcn/${path}`;
  },
  /** Returns the height of the phone's notch in stage pixels. */
  getLiuHaiHeight(): number {
    return 0;
  },
  bgMusicSwitch(): boolean {
    return false;
  },
  startBackgroundMusic(): void {},
  stopBackgroundMusic(): void {},

  // ---- the hero's progress, for unlock conditions

  getMainTask(): MainTaskCfg | undefined {
    return undefined;
  },
  getNextStage(): CustomsCfg | undefined {
    return undefined;
  },
  /**
   * Returns how many breakthroughs the hero has completed. After a login, this number arrives some seconds later than
   * the hero's other values.
   */
  getBreakLevel(): number | undefined {
    return undefined;
  },
  /** Returns whether the hero fulfils all conditions of its next breakthrough. */
  mayBreakThrough(): boolean {
    return false;
  },
  /** Returns the hero's office in its camp, or undefined until the members of the camp are known. */
  getCampPosition(): number | undefined {
    return undefined;
  },
  /** Returns the hero's place in a ranking, or undefined until a list with the hero has arrived. */
  getSelfRank(_list: number): number | undefined {
    return undefined;
  },
};
