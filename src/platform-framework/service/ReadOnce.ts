import type { Failure } from '../types';

type Read<T> = (success: (value: T) => void, failure: Failure) => void;

/**
 * A value that is read from the server once. While the request is running, the callbacks of further calls are ignored.
 */
export class ReadOnce<T> {
  private loaded?: { value: T };
  private reading = false;

  constructor(private readonly read: Read<T>) {}

  /**
   * Passes the value to the callback, and reads it first if necessary. Returns 1 if a request is already running, else
   * 0.
   */
  get(success?: (value: T) => void, failure?: Failure, force = false): 0 | 1 {
    if (force) this.loaded = undefined;
    if (this.loaded) {
      success?.(this.loaded.value);
      return 0;
    }
    if (this.reading) return 1;
    this.reading = true;
    this.read(
      (value) => {
        this.reading = false;
        this.loaded = { value };
        success?.(value);
      },
      (net, logic, message) => {
        this.reading = false;
        failure?.(net, logic, message);
      },
    );
    return 0;
  }
}
