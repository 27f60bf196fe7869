import type { UIObject } from '#engine/ui/UIObject';

/** A registered part of a screen with its state. */
export class ModuleStateVO {
  /** Called with `callbackThisObj` as `this` after the part was unlocked. `closeFunc` is called after it was locked. */
  openFunc: Function | undefined;
  closeFunc: Function | undefined;
  callbackThisObj: unknown;
  /** How the part looks while it is locked: a value of `Locked` in `ModuleStateHelp.ts`. */
  type = 0;
  /** Id of the table row with the condition for the part. */
  yindaoid = 0;
  /** Whether the part also waits until its screen has something to show, which `serviceData` says. */
  hotLoading = false;
  serviceData = false;
  /** Keeps the part locked until the screen resets it. */
  realClose = false;

  constructor(
    readonly id: string,
    public view: UIObject,
  ) {}
}
