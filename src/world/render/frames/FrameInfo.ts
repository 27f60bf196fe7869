/** One step of an action: which picture, for how long. */
export class FrameInfo {
  /** The action whose picture it is, and the picture's number. */
  a = 0;
  f = 0;
  /** Milliseconds. */
  t = 100;
  /** Something happens when the frame shows, such as a hit. */
  e = 0;
  /** The stored direction of the picture; -1 leaves that to the unit's face. */
  d = -1;

  /** The numbers stand in the order of the fields above; the last ones may be missing. */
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
