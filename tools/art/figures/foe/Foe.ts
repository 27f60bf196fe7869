import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../../common/Cell';
import { finish } from '../../common/finish';
import type { Place } from '../../common/shapes';
import type { Moment } from '../actions';
import type { Figure, Head } from '../Figure';
import { paintLayers } from '../Layer';
import { addSlashes, type Slashes } from '../slashes';
import { type Direction, type Point, View } from '../View';
import { type FoePose, foePose } from './foePose';
import { Model } from './Model';

/** A kind of monster that has its own way of building its body. */
export interface Kind {
  /** Background colour of the monster's portrait */
  colour: string;
  height: number;
  head: Head;
  /** Point where the monster's attacks start, relative to its feet. */
  reach: Point;
  /** Whether the monster attacks from above with all its weight. */
  slams?: boolean;
  /** Number of bright trails that the monster's limbs or weapon leave in an attack. */
  slashes?: Slashes['count'];
  build(model: Model): void;
}

export class Foe implements Figure {
  constructor(
    readonly cell: Cell,
    private readonly kind: Kind,
  ) {}

  paint(moment: Moment): Canvas {
    const { cell, kind } = this;
    const view = new View(moment.direction);
    const pose = foePose(moment, kind.slams);
    const model = new Model(view, pose);
    kind.build(model);
    const outlined = finish(
      cell.paint((context) => paintLayers(context, model.layers)),
      { top: cell.foot.y - kind.height * cell.scale, bottom: cell.foot.y, edge: cell.edge },
    );
    const body = this.addSlashes(outlined, view, pose);
    if (model.lights.length === 0) return body;
    return cell.paint((context) => {
      context.save();
      context.resetTransform();
      context.drawImage(body, 0, 0);
      context.restore();
      context.globalCompositeOperation = 'lighter';
      paintLayers(context, model.lights);
    });
  }

  private addSlashes(body: Canvas, view: View, { ahead, strike }: FoePose): Canvas {
    const { reach, slashes: count } = this.kind;
    if (!count || strike < 0.5) return body;
    const [side, forward, up] = reach;
    const size = (strike * 2.6) / Math.sqrt(count);
    return addSlashes(this.cell, body, view, [side, forward + ahead + 22, up], { count, size });
  }

  castPoint(direction: Direction): Place {
    return new View(direction).project(this.kind.reach);
  }

  head(): Head {
    return this.kind.head;
  }
}
