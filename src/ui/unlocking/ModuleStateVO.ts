import type { UIObject } from '#engine/ui/UIObject';

/** A tab, button or icon of a screen that may be locked, with its present state. */
export class ModuleStateVO {
  /**
   * Called with `callbackThisObj` as `this` after the button was unlocked. `closeFunc` is called after it was locked.
   */
  openFunc: Function | undefined;
  closeFunc: Function | undefined;
  callbackThisObj: unknown;
  /** Whether the button is hidden or visible while it is locked: a value of `Locked` in `ModuleStateHelp.ts`. */
  type = 0;
  /** Id of the table row with the condition that unlocks the button. */
  yindaoid = 0;
  /** Whether the button also stays hidden until its screen has something to show. `serviceData` says whether it has. */
  hotLoading = false;
  serviceData = false;
  /** Whether the button stays locked, whatever the hero has unlocked, until the screen resets this value. */
  realClose = false;

  constructor(
    readonly id: string,
    public view: UIObject,
  ) {}
}
