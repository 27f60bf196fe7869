import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';

const RETRY_MS = 5000;

/** Gets a file for something that asks with every frame. After a failure it waits before it tries again. */
export class FileRequest<T> {
  private isLoading = false;
  private nextTry = 0;

  constructor(
    private readonly url: string,
    private readonly type: 'image' | 'json',
    private readonly arrived: (file: T) => void,
  ) {}

  ask(): void {
    if (this.isLoading || Global.now < this.nextTry) return;
    this.isLoading = true;
    resources.getResByUrl<T>(this.url, this.end, this, this.type);
  }

  private end(file: T | undefined): void {
    this.isLoading = false;
    if (file) this.arrived(file);
    else this.nextTry = Global.now + RETRY_MS;
  }
}
