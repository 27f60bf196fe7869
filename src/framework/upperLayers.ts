import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';

/** The money at the top of a screen, while the screen is on the stage. */
export interface PanelTop {
  setSkin(skin: UIComponent): void;
  /** Shows another currency beside the diamonds. */
  showMoneyType(itemId: string | number): void;
  recycle(): void;
}

/** A red dot that shows while one of its badges is due. */
export interface BadgeIcon {
  scaleX: number;
  scaleY: number;
  addParent(target: UIObject, right: boolean, dx: number, dy: number, onParent: boolean): void;
  /** Told with each look whether something is due. */
  looked?(isDue: boolean): void;
  /** Looks at once whether it is due. */
  update(): void;
  dispose(): void;
}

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
  /** With a question, only while that one shows. */
  hideAlert(_question?: AlertParams): void {},
  /** Whether a screen, or a tab of it, is unlocked. */
  checkModuleOpenByPanelID(_moduleId: number, _page?: number): boolean {
    return true;
  },
  /** What the player has to do before it opens. */
  getUnlockText(_moduleId: number, _page?: number): string {
    return '';
  },
  /** Tells the player that what he has tapped is yet to come. */
  tellNotOpen(): void {},
  getPanelTop(): PanelTop | undefined {
    return undefined;
  },
  createBadgeIcon(_badgeIds: readonly number[]): BadgeIcon {
    return { scaleX: 1, scaleY: 1, addParent() {}, update() {}, dispose() {} };
  },
  /** The address of a resource such as "p/lib/panelbg.png". */
  getResUrl(path: string): string {
    return `resource/zhcn/${path}`;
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

  // ---- what conditions ask about the hero

  getMainTask(): MainTaskCfg | undefined {
    return undefined;
  },
  getNextStage(): CustomsCfg | undefined {
    return undefined;
  },
  /** After a login it comes some seconds later than the others. */
  getBreakLevel(): number | undefined {
    return undefined;
  },
  /** The hero has done all that its next breakthrough asks for. */
  mayBreakThrough(): boolean {
    return false;
  },
  /** The hero's office, as soon as the camp's members are known. */
  getCampPosition(): number | undefined {
    return undefined;
  },
  /** The hero's own place in a rank list, once that has arrived with the hero in it. */
  getSelfRank(_list: number): number | undefined {
    return undefined;
  },
};
