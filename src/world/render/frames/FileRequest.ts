import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';

const RETRY_MS = 5000;

/** Loads a file for code that requests it in every frame. After a failure, some time passes until the next attempt. */
export class FileRequest<T> {
  private isLoading = false;
  private nextAttempt = 0;

  constructor(
    private readonly url: string,
    private readonly type: 'image' | 'json',
    private readonly arrived: (file: T) => void,
  ) {}

  ask(): void {
    if (this.isLoading || Global.now < this.nextAttempt) return;
    this.isLoading = true;
    resources.getResByUrl<T>(this.url, this.end, this, this.type);
  }

  private end(file: T | undefined): void {
    this.isLoading = false;
    if (file) this.arrived(file);
    else this.nextAttempt = Global.now + RETRY_MS;
  }
}
