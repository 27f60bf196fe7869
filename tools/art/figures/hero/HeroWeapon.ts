import type { Canvas } from '@napi-rs/canvas';
import type { Moment } from '../actions';
import type { Cell } from '../Cell';
import type { Figure } from '../Figure';
import type { Hero } from './Hero';
import { heroAt } from './HeroBody';
import type { Build, Look } from './Look';
import { heroLayers } from './layers';
import { Sword } from './Sword';

/** The weapon alone, in step with the body's pictures. */
export class HeroWeapon implements Figure {
  constructor(
    readonly cell: Cell,
    private readonly build: Build,
    private readonly look: Look,
    /** On the map the weapon is drawn above the body, on screens below it. */
    private readonly above: boolean,
  ) {}

  paint(moment: Moment): Canvas | undefined {
    // In flight one stands on the sword.
    if (moment.action === 'fly') return this.cell.paint(() => {});
    const hero = heroAt(moment, this.build, this.look);
    return paintWeapon(this.cell, hero, this.above);
  }
}

export function paintWeapon(cell: Cell, hero: Hero, above: boolean): Canvas | undefined {
  const { blade } = hero.pose;
  if (!blade) return undefined;
  const sword = new Sword(hero, blade);
  return cell.paint((context) => {
    sword.paint(context);
    if (above) {
      context.globalCompositeOperation = 'destination-out';
      for (const layer of heroLayers(hero)) if (layer.depth > sword.depth) layer.paint(context);
    }
    context.globalCompositeOperation = 'destination-over';
    sword.paintCrescent(context);
  });
}
