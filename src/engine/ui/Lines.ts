/** Where the lines of a list begin, each as long as it turned out to be. */
export class Lines {
  private readonly lengths: number[] = [];
  /** The start of each line, and behind them the end; right up to `known`. */
  private readonly starts: number[] = [0];
  private known = 0;

  get count(): number {
    return this.lengths.length;
  }

  /** `step` is how long a line is, with the gap behind it, until somebody has seen it. */
  resize(count: number, step: number): void {
    while (this.lengths.length < count) this.lengths.push(step);
    this.lengths.length = count;
    this.known = Math.min(this.known, count);
  }

  /** Takes away the first ones, and tells how much room they had. */
  dropFirst(count: number): number {
    const length = this.startOf(count);
    this.lengths.splice(0, count);
    this.known = 0;
    return length;
  }

  /** Gives the difference to what was thought before. */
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

  /** The line that covers an offset; the first or last one for what lies outside. */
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
