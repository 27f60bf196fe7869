import { guard } from '../faults';
import type { Failure } from '../types';

/** A value that arrives later, with the latest callbacks for its arrival and for a failure. */
export class HeldValue<T> {
  value?: T;
  private success?: (value: T) => void;
  private failure?: Failure;

  /** Sets the callbacks. If one is omitted, the earlier one remains. */
  expect(success?: (value: T) => void, failure?: Failure): void {
    this.success = success ?? this.success;
    this.failure = failure ?? this.failure;
  }

  deliver(): void {
    guard(() => this.success?.(this.value!));
  }

  fail(...reason: Parameters<Failure>): void {
    guard(() => this.failure?.(...reason));
  }
}
