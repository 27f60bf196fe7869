/**
 * Positions of the lines of a scrolling list, in pixels along the direction of scrolling. Each line contains one or
 * more of the list's rows.
 */
export class Lines {
  private readonly lengths: number[] = [];
  /** Position of each line, and at the end the total length of the list. Only correct up to the index `known`. */
  private readonly starts: number[] = [0];
  private known = 0;

  get count(): number {
    return this.lengths.length;
  }

  /**
   * Sets the number of lines. `step` is the assumed length of a new line until it is measured, including the gap after
   * it.
   */
  resize(count: number, step: number): void {
    while (this.lengths.length < count) this.lengths.push(step);
    this.lengths.length = count;
    this.known = Math.min(this.known, count);
  }

  /** Removes the first lines of the list and returns their total length. */
  dropFirst(count: number): number {
    const length = this.startOf(count);
    this.lengths.splice(0, count);
    this.known = 0;
    return length;
  }

  /** Sets the measured length of a line of the list. Returns how much longer the line is than assumed. */
  setStep(line: number, step: number): number {
    const growth = step - this.lengths[line]!;
    this.lengths[line] = step;
    if (growth !== 0) this.known = Math.min(this.known, line);
    return growth;
  }

  startOf(line: number): number {
    const { lengths, starts } = this;
    for (; this.known < line; this.known++) {
      starts[this.known + 1] = starts[this.known]! + lengths[this.known]!;
    }
    return starts[line]!;
  }

  get end(): number {
    return this.startOf(this.count);
  }

  /**
   * Returns the index of the line at an offset in pixels. For offsets outside the list, this is the first or last line.
   */
  at(offset: number): number {
    let first = 0;
    let last = this.count - 1;
    this.startOf(this.count);
    while (first < last) {
      const middle = (first + last + 1) >> 1;
      if (this.starts[middle]! <= offset) first = middle;
      else last = middle - 1;
    }
    return first;
  }
}
