/*
 * Joins a hero's body and weapon into one picture. Both are built with the same cell, so their
 * pictures line up without any shift. Cast point and head come from the body alone.
 */
import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../../common/Cell';
import type { Place } from '../../common/shapes';
import type { Moment } from '../actions';
import type { Figure, Head } from '../Figure';
import type { Direction } from '../View';
import { HeroBody } from './HeroBody';
import { HeroWeapon } from './HeroWeapon';
import type { Build, Look } from './Look';

/** A hero whose weapon is part of its pictures, for scenes that don't show a player's own equipment. */
export class ArmedHero implements Figure {
  private readonly body: HeroBody;
  private readonly weapon: HeroWeapon;

  constructor(
    readonly cell: Cell,
    build: Build,
    look: Look,
  ) {
    this.body = new HeroBody(cell, build, look);
    this.weapon = new HeroWeapon(cell, build, look, true);
  }

  paint(moment: Moment): Canvas {
    // The order matters: the weapon is drawn over the body. A painter may return no picture, and
    // the loop below skips it.
    const pictures = [this.body.paint(moment), this.weapon.paint(moment)];
    return this.cell.paint((context) => {
      // The finished pictures are copied at their own size from the corner, so no transform may
      // apply to them again.
      context.resetTransform();
      for (const picture of pictures) if (picture) context.drawImage(picture, 0, 0);
    });
  }

  castPoint(direction: Direction): Place {
    return this.body.castPoint(direction);
  }

  head(): Head {
    return this.body.head();
  }
}
