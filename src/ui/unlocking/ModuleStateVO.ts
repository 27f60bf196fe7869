import type { UIObject } from '#engine/ui/UIObject';

/** A registered part of a screen with its state. */
export class ModuleStateVO {
  /** Called with `callbackThisObj` as `this` after the part was locked or unlocked. */
  openFunc: Function | undefined;
  closeFunc: Function | undefined;
  callbackThisObj: unknown;
  /** Look of the part while it is locked. */
  type = 0;
  /** Id of the row that unlocks the part. */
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
