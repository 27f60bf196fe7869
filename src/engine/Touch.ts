/** One finger (or the mouse) from its first contact to its last: the data of all events that it causes. */
export class Touch {
  /** Where it is now, on the stage. */
  stageX = 0;
  stageY = 0;
  /** False once something else has come of it, such as scrolling a list: then it ends without a tap. */
  canTap = true;

  constructor(readonly id: number) {}
}
