/** An entry of a `Link`. */
export class LinkNode<T = unknown> {
  data: T | null = null;
  args: unknown;
  thisObj: unknown;
  weight = 0;
  pre: LinkNode<T> | null = null;
  next: LinkNode<T> | null = null;
  /** Whether the entry has been removed or is in the pool. */
  close = true;

  declare recycle: () => void;

  onSpawn(): void {
    this.close = false;
  }

  onRecycle(): void {
    this.close = true;
    this.data = null;
    this.args = this.thisObj = undefined;
    this.weight = 0;
    this.pre = this.next = null;
  }
}
