import { Ball } from '../Ball';
import type { Layer } from '../Layer';
import { Arm } from './Arm';
import { shoulderPlates } from './armour';
import { BackHair } from './BackHair';
import { BackPiece } from './BackPiece';
import { boots } from './boots';
import { Cape } from './Cape';
import { Head } from './Head';
import { type Hero, onBody } from './Hero';
import { Robe } from './Robe';

export function heroLayers(hero: Hero): Layer[] {
  const skull = skullOf(hero);
  const { back } = hero.look;
  return [
    ...bodyLayers(hero),
    ...(back ? [new BackPiece(hero, back)] : []),
    new BackHair(hero, skull),
    new Head(facing(hero), skull),
  ];
}

/** Returns all parts of a hero's picture below the neck. */
export function bodyLayers(hero: Hero): Layer[] {
  const { armour, cape } = hero.look;
  return [
    ...boots(hero),
    new Robe(hero),
    new Arm(hero, 'right'),
    new Arm(hero, 'left'),
    ...(armour ? shoulderPlates(hero, armour) : []),
    ...(cape ? [new Cape(hero, cape)] : []),
  ];
}

/** Returns the hero with the direction of the head, which is turned a little more towards the viewer than the body. */
export function facing(hero: Hero): Hero {
  return { ...hero, view: hero.view.ofHead };
}

export function skullOf(hero: Hero): Ball {
  const middle = onBody(hero, [0, 1, 84]);
  return new Ball(hero.view.ofHead, middle, 24, 0.14);
}
