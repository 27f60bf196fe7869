/*
 * Builds an umbrella creature that hops on one leg, with face, tongue and two arms on a round
 * canopy. `hop` lifts all parts by the same amount, so a new part needs it in its height too.
 * `open` is the radius of the canopy at its rim, and the painted ribs and border are scaled by it
 * so that they fit at any width.
 */
import { strokeLine } from '../../common/shapes';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const oiled: Shades = ['#d8a0f8', '#8a3ac0', '#3a1070'];
const rim: Shades = ['#fff0a0', '#f0a83a', '#984828'];
const skin: Shades = ['#ffe0c0', '#f0a888', '#a85a60'];

/** A living umbrella with one eye, one leg and one clog. */
export const umbrella: Kind = {
  colour: '#8a58b8',
  height: 116,
  head: { x: 0, y: -58, radius: 27 },
  reach: [0, 40, 50],
  build(model) {
    const { phase, stride, strike } = model.pose;
    // Taking the absolute value gives two hops in each cycle of the phase.
    const hop = stride * Math.abs(Math.sin(phase)) * 14 + Math.max(0, strike) * 9;
    // The canopy widens on both sides of a strike: about 30 at rest, 34 at strike -1 and 42 at
    // strike 1.
    const open = 30 + Math.max(0, -strike) * 4 + Math.max(0, strike) * 12 + Math.sin(phase);
    model.limb(
      [
        [0, 0, 32 + hop],
        [2, 3, 18 + hop],
        [0, 0, 9 + hop],
      ],
      [6, 6.4, 5],
      skin,
      -4,
    );
    model.ball([0, 4, 6 + hop], [9, 13, 4.4], ['#d89a68', '#8a4a38', '#4a2030'], -3);
    const body = model.turned(
      [0, 0, 26 + hop],
      [
        [open, 0],
        [open * 0.9, 14],
        [open * 0.6, 42],
        [open * 0.26, 66],
        [4, 76],
      ],
      oiled,
      { ragged: 5 },
    );
    body.within((context, { x, y }) => {
      // The ribs leave one point near the top and spread out by their share of `open`. The
      // outermost end at 0.8 * 1.1 = 0.88 of the radius, inside the rim.
      for (const rib of [-0.8, -0.4, 0, 0.4, 0.8]) {
        context.beginPath();
        context.moveTo(x, y - 42);
        context.quadraticCurveTo(x + rib * open * 0.6, y - 4, x + rib * open * 1.1, y + 52);
        strokeLine(context, 'rgba(40,10,70,0.4)', 1.6);
      }
      context.beginPath();
      context.ellipse(x, y + 18, open, 12, 0, 0, Math.PI);
      strokeLine(context, '#f0a83a', 4);
    });
    model.turned(
      [0, 0, 96 + hop],
      [
        [9, 0],
        [9, 4],
        [3, 8],
      ],
      rim,
      { near: 1 },
    );
    model.limb(
      [
        [0, 0, 104 + hop],
        [0, 0, 114 + hop],
      ],
      [2.6, 1.8],
      rim,
      1,
    );
    body.eye([0, 22, 6], { size: 13, colour: '#e0a010', lid: '#6a2a98' });
    body.mouth([0, 27, -15], 14, { fangs: 2 });
    // From behind, the canopy would hide the tongue, so it is left out there.
    if (!model.view.fromBehind) {
      // At strike 1 the length grows from 12 to 40, which brings the tip from 43 to 71. Only the
      // tip swings with the phase.
      const long = 12 + Math.max(0, strike) * 28;
      model.limb(
        [
          [0, 28, 43 + hop],
          [0, 33 + long * 0.4, 38 + hop],
          [Math.sin(phase) * 4, 31 + long, 27 + hop + Math.max(0, strike) * 10],
        ],
        [5, 5.6, 4.4],
        ['#ffa0b8', '#f0407a', '#901050'],
        10,
      );
    }
    for (const side of [-1, 1]) {
      const raise = Math.max(0, -strike) * 18;
      model.limb(
        [
          [side * 20, 2, 50 + hop],
          [side * 36, 6, 48 + raise + hop],
          [side * 41, 12 + strike * 12, 60 + raise + hop],
        ],
        [4.4, 4.4, 6.4],
        skin,
        3,
      );
    }
  },
};
