/** Start positions of the lines of a list. Lines can have different lengths. */
export class Lines {
  private readonly lengths: number[] = [];
  /** Start of each line, followed by the end. Valid up to the index `known`. */
  private readonly starts: number[] = [0];
  private known = 0;

  get count(): number {
    return this.lengths.length;
  }

  /** Sets the number of lines. `step` is the assumed length of a line, with its gap, until it was measured. */
  resize(count: number, step: number): void {
    while (this.lengths.length < count) this.lengths.push(step);
    this.lengths.length = count;
    this.known = Math.min(this.known, count);
  }

  /** Removes the first lines and returns their total length. */
  dropFirst(count: number): number {
    const length = this.startOf(count);
    this.lengths.splice(0, count);
    this.known = 0;
    return length;
  }

  /** Sets the length of a line. Returns the difference to the assumed one. */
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

  /** Returns the line at an offset; the first or last one for offsets outside. */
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
