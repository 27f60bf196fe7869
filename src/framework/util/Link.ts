import { timerUtil } from '../clock/timerUtil';
import { recyclable } from '../core/recyclable';
import { LinkNode } from './LinkNode';

const CLEANING_INTERVAL = 1000;

/**
 * A linked list. An entry contains data, such as a callback, and its receiver. Entries can be ordered by weight.
 * Removed ones stay linked until the next clean-up, so that entries can be removed during an iteration.
 */
export class Link<T = unknown> {
  first: LinkNode<T> | null = null;
  last: LinkNode<T> | null = null;
  /** Number of entries without the removed ones. */
  length = 0;
  /** Whether adding the same data and receiver again returns the existing entry. */
  checkSameData = true;

  declare recycle: () => void;

  add(data: T | null | undefined, thisObj?: unknown, args?: unknown): LinkNode<T> | undefined {
    if (data == null) return undefined;
    const same = this.checkSameData && this.find(data, thisObj);
    return same || this.insert(createNode(data, thisObj, args), null);
  }

  /** Adds an entry before all entries with a smaller weight. Adding it again with another weight moves it. */
  addByWeight(
    data: T | null | undefined,
    weight: number,
    thisObj?: unknown,
    args?: unknown,
  ): LinkNode<T> | undefined {
    if (data == null) return undefined;
    const same = this.find(data, thisObj);
    if (same?.weight === weight) return same;
    if (same) this.close(same);
    const node = createNode(data, thisObj, args);
    node.weight = weight;
    return this.insert(node, this.firstLive((each) => each.weight < weight) ?? null);
  }

  remove(data: T, thisObj?: unknown): void {
    const node = this.find(data, thisObj);
    if (node) this.close(node);
  }

  getFrist(): LinkNode<T> | undefined {
    return this.firstLive(() => true);
  }

  getLast(): LinkNode<T> | undefined {
    let node = this.last;
    while (node?.close) node = node.pre;
    return node ?? undefined;
  }

  /** Removes the first entry and returns its data. */
  shift(): T | undefined {
    return this.take(this.getFrist());
  }

  /** Removes the last entry and returns its data. */
  pop(): T | undefined {
    return this.take(this.getLast());
  }

  exec(callback: (data: T) => void): void {
    for (let node = this.first; node; node = node.next) {
      if (!node.close) callback(node.data!);
    }
  }

  toString(): string {
    let text = 'list:';
    this.exec((data) => {
      text += `${data},`;
    });
    return text;
  }

  onRecycle(): void {
    for (let node = this.first; node; node = node.next) {
      if (!node.close) this.close(node);
    }
    this.clean();
  }

  private take(node: LinkNode<T> | undefined): T | undefined {
    const data = node?.data ?? undefined;
    if (node) this.close(node);
    return data;
  }

  private find(data: T, thisObj: unknown): LinkNode<T> | undefined {
    return this.firstLive((node) => node.data === data && node.thisObj === thisObj);
  }

  private firstLive(matches: (node: LinkNode<T>) => boolean): LinkNode<T> | undefined {
    for (let node = this.first; node; node = node.next) {
      if (!node.close && matches(node)) return node;
    }
    return undefined;
  }

  /** Inserts a node before another one, or at the end. */
  private insert(node: LinkNode<T>, next: LinkNode<T> | null): LinkNode<T> {
    const pre = next ? next.pre : this.last;
    node.pre = pre;
    node.next = next;
    if (pre) pre.next = node;
    else this.first = node;
    if (next) next.pre = node;
    else this.last = node;
    this.length++;
    return node;
  }

  private close(node: LinkNode<T>): void {
    node.close = true;
    node.data = null;
    this.length--;
    timerUtil.add(CLEANING_INTERVAL, this.clean, this);
  }

  private clean(): void {
    timerUtil.remove(CLEANING_INTERVAL, this.clean, this);
    let node = this.first;
    while (node) {
      const { next } = node;
      if (node.close) this.unlink(node);
      node = next;
    }
  }

  private unlink(node: LinkNode<T>): void {
    if (node.pre) node.pre.next = node.next;
    else this.first = node.next;
    if (node.next) node.next.pre = node.pre;
    else this.last = node.pre;
    node.recycle();
  }
}

function createNode<T>(data: T, thisObj: unknown, args: unknown): LinkNode<T> {
  const node = recyclable(LinkNode) as LinkNode<T>;
  node.data = data;
  node.thisObj = thisObj;
  node.args = args;
  return node;
}
