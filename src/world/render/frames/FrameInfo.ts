/** One step of an action, with its picture and duration */
export class FrameInfo {
  /** Action to which the picture belongs, and number of the picture */
  a = 0;
  f = 0;
  /** Duration in milliseconds */
  t = 100;
  /** Number of the event that the frame triggers, such as a hit; 0 for none */
  e = 0;
  /** Direction in which the picture shows the unit; -1 if it depends on where the unit looks */
  d = -1;

  /** Creates a frame from numbers in the order of the fields. The last ones may be missing. */
  static fromData(data: readonly unknown[]): FrameInfo {
    const frame = new FrameInfo();
    const keys = ['a', 'f', 't', 'e', 'd'] as const;
    data.forEach((value, index) => {
      const key = keys[index];
      if (key) frame[key] = Math.trunc(Number(value)) || 0;
    });
    return frame;
  }
}
