import { Ball } from '../Ball';
import { Arm } from './Arm';
import { BackHair } from './BackHair';
import { boots } from './boots';
import { Head } from './Head';
import { type Hero, type Layer, onBody } from './Hero';
import { Robe } from './Robe';

/** All parts of a hero, from far to near. */
export function heroLayers(hero: Hero): Layer[] {
  const middle = onBody(hero, [0, hero.pose.lean * 14 + 1, 84]);
  const skull = new Ball(hero.view, middle, 24, 0.14);
  return [
    ...boots(hero),
    new Robe(hero),
    new Arm(hero, 'right'),
    new Arm(hero, 'left'),
    new BackHair(hero, skull),
    new Head(hero, skull),
  ].sort((a, b) => a.depth - b.depth);
}
