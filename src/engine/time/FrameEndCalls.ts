import { faults } from '../faults';

const FIELDS = 3;

/**
 * Function calls that are postponed to the end of the frame. Some are requested in every frame, so all are stored in
 * one flat array that is reused and creates no garbage.
 */
export class FrameEndCalls {
  private readonly fields: unknown[] = [];
  private end = 0;

  add(callback: Function, receiver: unknown, argument: unknown): void {
    this.fields[this.end++] = callback;
    this.fields[this.end++] = receiver;
    this.fields[this.end++] = argument;
  }

  /** Runs the postponed calls. If one of them requests further calls, these run in the same frame, too. */
  run(): void {
    const { fields } = this;
    for (let i = 0; i < this.end; i += FIELDS) {
      try {
        (fields[i] as Function).call(fields[i + 1], fields[i + 2]);
      } catch (error) {
        faults.report(error);
      }
    }
    fields.fill(undefined, 0, this.end);
    this.end = 0;
  }
}
