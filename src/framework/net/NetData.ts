/** A decoded message. It returns to its pool after the last handler, so keep its record instead of the message. */
export class NetData<T = any> {
  cmd = 0;
  data!: T;
  type = '';

  declare recycle: () => void;

  onRecycle(): void {
    this.cmd = 0;
    this.data = undefined as T;
  }
}
