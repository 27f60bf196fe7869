import { arrange, flowProps, type Size } from './arrange';
import { Part } from './Part';
import type { UIObject } from './UIObject';

/** A box that positions its members. It is not drawn itself: changes such as its opacity apply to the members. */
export class Group extends Part {
  readonly members: Part[] = [];

  measure(): Size {
    throw new Error('A box is as big as what it places.');
  }

  layOut(): void {
    const { x, y, width, height } = this.spot;
    arrange(this, width, height, x, y);
  }

  /** Handles taps on any member. */
  onClick(handler: Parameters<UIObject['onClick']>[0], receiver?: unknown): void {
    for (const part of this.members) (part as UIObject | Group).onClick(handler, receiver);
  }

  offClick(handler: Parameters<UIObject['onClick']>[0], receiver?: unknown): void {
    for (const part of this.members) (part as UIObject | Group).offClick(handler, receiver);
  }

  /** Moves the members whose position was set by code; the layout moves the others. */
  shift(x: number, y: number): void {
    for (const part of this.members) {
      if (part.fixed.x !== undefined) part.fixed.x += x;
      if (part.fixed.y !== undefined) part.fixed.y += y;
      if (part instanceof Group) part.shift(x, y);
    }
  }

  protected override isPlaceProp(prop: string): boolean {
    return flowProps.has(prop) || super.isPlaceProp(prop);
  }

  protected override moved(x: number, y: number): void {
    this.shift(x - this.spot.x, y - this.spot.y);
    this.parent?.invalidate(this);
  }

  protected override lookChanged(): void {
    const hidden = this.boxHidden || !this.visible;
    for (const part of this.members) part.followBox(hidden, this.boxAlpha * this.alpha);
  }
}
