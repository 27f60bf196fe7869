import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../../common/Cell';
import { finish } from '../../common/finish';
import type { Place } from '../../common/shapes';
import type { Moment } from '../actions';
import type { Figure, Head } from '../Figure';
import { paintLayers } from '../Layer';
import { type Direction, type Point, View } from '../View';
import { type Hero, inReach } from './Hero';
import type { Build, Look } from './Look';
import { heroLayers } from './layers';
import { heroPose } from './pose';

export class HeroBody implements Figure {
  constructor(
    readonly cell: Cell,
    private readonly build: Build,
    private readonly look: Look,
  ) {}

  paint(moment: Moment): Canvas {
    const { cell, look } = this;
    const hero = heroAt(moment, this.build, look);
    const body = cell.paint((context) => paintLayers(context, heroLayers(hero)));
    return finish(body, {
      top: cell.foot.y - 125 * cell.scale,
      bottom: cell.foot.y,
      edge: cell.edge,
    });
  }

  castPoint(direction: Direction): Place {
    return strikingHand(direction, this.build, this.look);
  }

  head(): Head {
    return { x: 0, y: -86, radius: 25 };
  }
}

/** Direction of a weapon that is carried upright. It leans away from the head, which would otherwise hide it. */
const UPRIGHT: Point = [-0.8, -0.3, 0.65];

export function heroAt(moment: Moment, build: Build, look: Look): Hero {
  const stance = moment.action === 'stand' ? build.stance : undefined;
  const pose = { ...heroPose(moment), ...stance };
  const isUpright = look.weapon?.upright && !stance?.blade && moment.action !== 'attack';
  if (isUpright && pose.blade) pose.blade = UPRIGHT;
  return { view: new View(moment.direction), pose, build, look };
}

/** Returns the position of the right hand at the moment when an attack hits. */
export function strikingHand(direction: Direction, build: Build, look: Look): Place {
  const hero = heroAt({ action: 'attack', picture: 3, pictures: 6, direction }, build, look);
  return inReach(hero, hero.pose.rightHand);
}
