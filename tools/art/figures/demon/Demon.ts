/*
 * Paints a demon by setting a horned head on top of a hero's body layers. A moment becomes a posed
 * hero, the hero becomes layers, and these are painted and finished as one picture before the
 * weapon is drawn over it. The same look and build go into the pose and the casting point, so
 * projectiles start at the hand of the same body.
 */
import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../../common/Cell';
import { finish } from '../../common/finish';
import type { Place } from '../../common/shapes';
import type { Moment } from '../actions';
import type { Figure, Head } from '../Figure';
import type { Hero } from '../hero/Hero';
import { heroAt, strikingHand } from '../hero/HeroBody';
import { paintWeapon } from '../hero/HeroWeapon';
import { bodyLayers, facing, skullOf } from '../hero/layers';
import { type Layer, paintLayers } from '../Layer';
import type { Direction } from '../View';
import { DemonHead } from './DemonHead';
import type { DemonLook } from './DemonLook';
import { swordWings } from './swordWings';

/** A monster on two legs: a hero's body with a horned head. Its weapon is part of the pictures. */
export class Demon implements Figure {
  constructor(
    readonly cell: Cell,
    private readonly look: DemonLook,
  ) {}

  paint(moment: Moment): Canvas | undefined {
    const { cell } = this;
    const hero = heroAt(moment, this.look.build, this.look);
    const layers = this.layers(hero);
    if (this.look.wings) layers.push(...swordWings(hero.view, moment, hero.pose.rise));
    // The range reaches 115 units above the feet: at a scale of 2, that is 230 pixels.
    const body = finish(
      cell.paint((context) => paintLayers(context, layers)),
      { top: cell.foot.y - 115 * cell.scale, bottom: cell.foot.y, edge: cell.edge },
    );
    const weapon = paintWeapon(cell, hero, layers);
    // Without a weapon picture, the finished body is dropped too, so callers must expect
    // `undefined`.
    if (!weapon) return undefined;
    body.getContext('2d').drawImage(weapon, 0, 0);
    return body;
  }

  castPoint(direction: Direction): Place {
    return strikingHand(direction, this.look.build, this.look);
  }

  head(): Head {
    return { x: 0, y: -90, radius: 30 };
  }

  private layers(hero: Hero): Layer[] {
    return [...bodyLayers(hero), new DemonHead(facing(hero), this.look, skullOf(hero))];
  }
}
