/** A finger or the mouse from its first contact to its last. It is the data of all events of this touch. */
export class Touch {
  /** Present position on the stage. */
  stageX = 0;
  stageY = 0;
  /** Whether the touch can still end in a tap. False once it has another effect, such as scrolling a list. */
  canTap = true;
  /**
   * Whether the tap immediately follows another one at the same place, as when a player is not sure that the first one
   * has worked.
   */
  isSecondTap = false;

  constructor(readonly id: number) {}
}
