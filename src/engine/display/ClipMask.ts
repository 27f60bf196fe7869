import { type Container, Graphics, StencilMask } from 'pixi.js';
import type { Rectangle } from '../geometry';

/**
 * Clips a PixiJS node to a rectangle. The mask is a unit square that is scaled to the rectangle, so that changes in
 * every frame rebuild no geometry.
 */
export class ClipMask {
  readonly area: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  private readonly square = new Graphics().rect(0, 0, 1, 1).fill(0xffffff);
  private readonly effect = new StencilMask({ mask: this.square });

  /** Sets, changes or (without an area) removes the clip of a node. Returns the active clip. */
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
