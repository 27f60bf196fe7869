import { type Container, Graphics, StencilMask } from 'pixi.js';
import type { Rectangle } from '../geometry';

/**
 * Cuts a PixiJS node to a rectangle. The mask is one unit square that is stretched over the rectangle, so that a
 * rectangle which changes with every frame rebuilds nothing.
 */
export class ClipMask {
  readonly area: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  private readonly square = new Graphics().rect(0, 0, 1, 1).fill(0xffffff);
  private readonly effect = new StencilMask({ mask: this.square });

  /** Sets, changes or (without an area) removes the clip of a node, and gives the one in force. */
  static apply(
    node: Container,
    clip: ClipMask | undefined,
    area: Readonly<Rectangle> | null,
  ): ClipMask | undefined {
    if (!area) {
      clip?.remove(node);
      return undefined;
    }
    const applied = clip ?? new ClipMask(node);
    applied.cover(area);
    return applied;
  }

  private constructor(node: Container) {
    node.addChild(this.square);
    node.addEffect(this.effect);
  }

  private cover({ x, y, width, height }: Readonly<Rectangle>): void {
    const { area } = this;
    area.x = x;
    area.y = y;
    area.width = width;
    area.height = height;
    this.square.position.set(x, y);
    this.square.scale.set(width, height);
  }

  private remove(node: Container): void {
    node.removeEffect(this.effect);
    this.effect.destroy();
    this.square.destroy();
  }
}
