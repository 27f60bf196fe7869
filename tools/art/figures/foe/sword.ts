/*
 * Draws a sword from two flat plates that share the middle line of the blade, one light and one
 * dark, then adds a gold guard and a grip. Every point is given as a distance across and along the
 * blade, so the whole sword turns together around `place`.
 */
import type { Point } from '../View';
import type { Model, Shades } from './Model';

const steel: Shades = ['#ffffff', '#c4daf6', '#5a70b0'];
const shade: Shades = ['#a0b8e0', '#7088c0', '#3a4888'];
const gold: Shades = ['#fff4b8', '#e8b04a', '#8a4a30'];
const grip: Shades = ['#8a6ad0', '#4a2f90', '#201450'];

/** Adds a floating sword with its flat side towards the viewer. At angle 0 it points down. */
export function addSword(
  model: Model,
  place: Point,
  {
    wide,
    long,
    angle = 0,
    near = 0,
  }: { wide: number; long: number; angle?: number; near?: number },
): void {
  // `along` grows from guard to tip. At angle 0, at(0, long) gives a rise of -long, straight below
  // `place`; at a quarter turn it gives an aside of long.
  const at = (across: number, along: number): Point => {
    const aside = across * Math.cos(angle) + along * Math.sin(angle);
    const rise = across * Math.sin(angle) - along * Math.cos(angle);
    return model.beside(place, aside, rise);
  };
  const half = (width: number): Point[] => [
    at(width, 0),
    at(0, 0),
    at(0, long),
    at(width * 0.85, long * 0.82),
  ];
  model.plate(half(-wide), steel, { near });
  model.plate(half(wide), shade, { near });
  const bar = [wide * 0.24, wide * 0.4, wide * 0.24];
  model.limb([at(-wide * 1.8, -1), at(0, 0), at(wide * 1.8, -1)], bar, gold, near + 1);
  model.limb([at(0, -2), at(0, -long * 0.25)], [wide * 0.3, wide * 0.28], grip, near);
}
