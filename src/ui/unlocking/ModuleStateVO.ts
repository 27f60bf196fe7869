import type { UIObject } from '#engine/ui/UIObject';

/** A registered part of a screen, and whether it is unlocked. */
export class ModuleStateVO {
  /** Called, on `callbackThisObj`, after the part has opened or closed. */
  openFunc: Function | undefined;
  closeFunc: Function | undefined;
  callbackThisObj: unknown;
  /** How the part looks while it is locked. */
  type = 0;
  /** The row that unlocks the part. */
  yindaoid = 0;
  /** The part also waits until its screen has something to show in it, and says so with `serviceData`. */
  hotLoading = false;
  serviceData = false;
  /** Keeps the part closed, whatever unlocks, until the screen takes it back. */
  realClose = false;

  constructor(
    readonly id: string,
    public view: UIObject,
  ) {}
}
