/*
 * Builds the layers that rest on an animal's back and follow its movement: wings or crystals, and
 * regalia. `adornments` makes one model around the caller's `at` mapping, hands it to the helpers
 * that the look asks for, and returns the layers collected in it. Heights are derived from leg
 * length and girth, so the parts sit on bodies of different sizes. The wings beat with the pose's
 * tail angle, while neck and nod shift only the head point of the regalia.
 */
import { foePose } from '../foe/foePose';
import { Model, type Shades } from '../foe/Model';
import type { Layer } from '../Layer';
import { addRegalia } from '../regalia';
import type { Point, Spot, View } from '../View';
import type { BeastLook } from './BeastLook';
import type { BeastPose } from './beastPose';

const cloud: Shades = ['#ffffff', '#e8f4ff', '#8ab0e0'];
const gold: Shades = ['#fff6c0', '#ffc84a', '#c8782a'];
const ice: Shades = ['#ffffff', '#9ae0ff', '#3a80e0'];
const paleIce: Shades = ['#ffffff', '#d8f6ff', '#9ad8ff'];

/**
 * Large objects on the back of a boss, which make it recognisable by its silhouette. Upgraded spirit pets have small
 * wings, too.
 */
export type Adornment = 'wings' | 'crystals';

/** Wings or crystals that move with an animal's back. */
class OnBack extends Model {
  constructor(
    view: View,
    override readonly at: (point: Point) => Spot,
  ) {
    // The base class needs a pose, so it gets a fixed standing one. Movement comes from `at`
    // instead, which is assigned once super has returned.
    super(view, foePose({ action: 'stand', picture: 0, pictures: 7, direction: 0 }));
  }
}

export function adornments(
  view: View,
  look: BeastLook,
  { tail, neck, nod }: BeastPose,
  at: (point: Point) => Spot,
): Layer[] {
  const model = new OnBack(view, at);
  if (look.adornment === 'wings') addWings(model, look, tail);
  if (look.adornment === 'crystals') addRidge(model, look);
  if (look.regalia) {
    const { length, girth, legs } = look.body;
    addRegalia(model, look.regalia, {
      back: [0, -2, legs + girth * 1.2],
      head: [0, length * 0.5 + 11 + neck, legs + 21 - nod],
      radius: 20,
    });
  }
  return model.layers;
}

/** Adds two wings with three rows of feathers, each shorter than the one behind. */
function addWings(model: Model, { body, stance }: BeastLook, beat: number): void {
  const whole = stance ? 1 : 0.85;
  const shoulder = body.legs + body.girth * 1.3;
  for (const side of [-1, 1]) {
    for (const [row, shades] of [cloud, gold, cloud].entries()) {
      const size = whole * (1 - row * 0.24);
      // The beat is multiplied by `wide`, so the shoulder stays still while the tips swing: at
      // `wide` 54 and beat 1.5, a point rises by 9.72 times `size`.
      const at = (wide: number, up: number, back: number): Point => [
        side * (body.girth * 0.5 + wide * size),
        2 - back * size,
        shoulder + (up + beat * wide * 0.12) * size,
      ];
      model.plate(
        [
          at(0, -4, -6),
          at(16, 26, 0),
          at(44, 46, 12),
          at(46, 32, 16),
          at(54, 30, 20),
          at(46, 18, 20),
          at(50, 12, 24),
          at(38, 6, 22),
          at(36, -2, 24),
          at(20, -6, 16),
        ],
        shades,
        { near: row * (stance ? 0.5 : 12) + (model.view.fromBehind ? 16 : -6) },
      );
    }
  }
}

/** Adds crystals from the neck to the tail, with their flat side towards the viewer. */
function addRidge(model: Model, { body }: BeastLook): void {
  const back = body.legs + body.girth * 1.5;
  for (const [crystal, long] of [22, 34, 40, 30, 18].entries()) {
    // Runs from 0.6 to -0.68 body lengths in steps of 0.32. With length 32, that is from 19.2 down
    // to -21.76.
    const along = body.length * (0.6 - crystal * 0.32);
    for (const side of [-1, 1, 0]) {
      const size = side ? long * 0.66 : long;
      const root: Point = [side * body.girth * 0.6, along, back - Math.abs(side) * 6];
      const beside = (share: number): Point => model.beside(root, share * size * 0.26);
      const tip: Point = [side * (body.girth * 0.7 + size * 0.4), along - size * 0.4, back + size];
      const near = side ? 1 : 3;
      // Both faces share the edge at 0.2, so the pale one covers 60 percent of the base.
      model.plate([beside(-1), tip, beside(0.2)], paleIce, { near });
      model.plate([beside(0.2), tip, beside(1)], ice, { near });
    }
  }
}
