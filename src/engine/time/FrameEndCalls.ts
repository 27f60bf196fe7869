import { faults } from '../faults';

const FIELDS = 3;

/**
 * Calls that wait for the frame's end. Some are asked for in every frame: they lie flat in one list, which keeps its
 * room, and leave no garbage.
 */
export class FrameEndCalls {
  private readonly fields: unknown[] = [];
  private end = 0;

  add(callback: Function, receiver: unknown, argument: unknown): void {
    this.fields[this.end++] = callback;
    this.fields[this.end++] = receiver;
    this.fields[this.end++] = argument;
  }

  /** A call asked for by another one still belongs to this frame. */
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
