import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../../common/Cell';
import type { Moment } from '../actions';
import type { Pictures } from '../Figure';
import { type Layer, paintLayers } from '../Layer';
import { FlyingSword } from './FlyingSword';
import type { Hero } from './Hero';
import { HeroBody, heroAt } from './HeroBody';
import type { Build, Look } from './Look';
import { heroLayers } from './layers';
import { Sword } from './Sword';

/** Pictures of a weapon without its hero, with the same animations as those of the body. */
export class HeroWeapon implements Pictures {
  constructor(
    readonly cell: Cell,
    private readonly build: Build,
    private readonly look: Look,
    /** Whether the game draws the weapon above the body, as on the map. On screens, it draws the weapon below. */
    private readonly above: boolean,
  ) {}

  paint(moment: Moment): Canvas | undefined {
    if (moment.action === 'fly') return this.paintUnderFoot(moment);
    const hero = heroAt(moment, this.build, this.look);
    return paintWeapon(this.cell, hero, this.above ? heroLayers(hero) : []);
  }

  /** Paints the weapon under the feet of its flying owner. */
  private paintUnderFoot(moment: Moment): Canvas {
    const { cell, build, look } = this;
    const { view, pose } = heroAt(moment, build, look);
    const colours = { glow: look.glow, trim: look.trim, grip: look.sash[0] };
    const weapon = new FlyingSword(view, pose.rise - 6, colours, 1, look.weapon);
    const body = new HeroBody(cell, build, look).paint(moment);
    return cell.paint((context) => {
      weapon.paintGlow(context);
      weapon.paint(context);
      context.resetTransform();
      context.globalCompositeOperation = 'destination-out';
      context.drawImage(body, 0, 0);
    });
  }
}

/**
 * Paints the weapon without the areas that the body covers. The crescent of light behind its movement stays complete.
 */
export function paintWeapon(cell: Cell, hero: Hero, body: readonly Layer[]): Canvas | undefined {
  const { blade } = hero.pose;
  if (!blade) return undefined;
  const sword = new Sword(hero, blade);
  return cell.paint((context) => {
    sword.paint(context);
    context.globalCompositeOperation = 'destination-out';
    paintLayers(
      context,
      body.filter((layer) => layer.depth > sword.depth),
    );
    context.globalCompositeOperation = 'destination-over';
    if (hero.pose.swing) sword.paintCrescent(context, hero.pose.swing);
  });
}
