/** One finger (or the mouse) from its first contact to its last: the data of all events that it causes. */
export class Touch {
  /** Where it is now, on the stage. */
  stageX = 0;
  stageY = 0;
  /** False once something else has come of it, such as scrolling a list: then it ends without a tap. */
  canTap = true;
  /** Its tap follows another one at the same place at once, as when a player isn't sure that the first has worked. */
  isSecondTap = false;

  constructor(readonly id: number) {}
}
