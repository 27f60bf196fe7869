import { INK, mix } from '../common/colours';
import { gradient, strokeLine, trace } from '../common/shapes';
import type { Model, Shades } from './foe/Model';
import type { Point } from './View';

/** Ornaments that make the leader of a kind of monster recognisable by its silhouette. */
export interface Regalia {
  /** Ornament behind the leader's back. */
  crest: 'banners' | 'wheel' | 'spines' | 'wings';
  /** Ornament on the leader's head. */
  crown: 'antlers' | 'horns' | 'plumes';
  cloth: Shades;
  bone: Shades;
}

/** Positions on the leader's body to which the ornaments are attached. */
export interface Bearer {
  back: Point;
  head: Point;
  /** Radius of the head. */
  radius: number;
}

const gold: Shades = ['#fff4b0', '#f0b03a', '#8a4820'];
const { cos, sin, PI } = Math;

export function addRegalia(model: Model, { crest, crown, cloth, bone }: Regalia, on: Bearer): void {
  crests[crest](model, on, cloth, bone);
  crowns[crown](model, on, crown === 'plumes' ? cloth : bone);
}

type Paint = (model: Model, on: Bearer, cloth: Shades, bone: Shades) => void;

/**
 * Returns the depth of ornaments on the back: behind the body, or in front of it if the monster is seen from behind.
 */
const behind = (model: Model): number => (model.view.fromBehind ? 16 : -24);

const crests: Record<Regalia['crest'], Paint> = {
  /** Four flags behind the leader's back. */
  banners(model, { back, radius }, cloth) {
    const near = behind(model);
    for (const [side, angle, long] of [
      [-1, 0.95, 2.9],
      [1, 0.95, 2.9],
      [-1, 0.36, 3.4],
      [1, 0.36, 3.4],
    ] as const) {
      const wave = sin(model.pose.phase + angle * 4) * 0.06;
      const at = (along: number, out: number): Point => {
        const lean = angle + wave * along;
        const x = sin(lean) * along * long + cos(lean) * out;
        const y = cos(lean) * along * long - sin(lean) * out;
        return model.beside(back, side * x * radius, y * radius);
      };
      model.plate([at(0.42, 0), at(0.94, 0), at(0.8, 0.62), at(0.66, 1.2), at(0.56, 0.62)], cloth, {
        near,
      });
      model.plate([at(0.56, 0.12), at(0.82, 0.12), at(0.67, 0.72)], gold, {
        near: near + 0.1,
        line: 0,
      });
      model.limb([at(0, 0), at(1, 0)], [1.7, 1.7], gold, near + 0.2);
      model.plate([at(0.97, -0.13), at(1.14, 0), at(0.97, 0.13)], gold, { near: near + 0.3 });
    }
  },

  /** A wheel of fire behind the leader's back. */
  wheel(model, { back, head, radius }, cloth) {
    const { x, y, depth } = model.at([
      back[0],
      back[1],
      (back[2] + 2 * head[2]) / 3 + radius * 0.3,
    ]);
    const turn = model.pose.phase / 12;
    const ring = radius * 1.75;
    model.add(depth + behind(model), (context) => {
      const tongues = 12;
      const corners = Array.from({ length: tongues * 2 }, (_, corner) => {
        const angle = ((corner + (corner % 2) * 0.45) * PI) / tongues + turn;
        const far = ring * (corner % 2 ? 1.5 : 1.02);
        return { x: x + sin(angle) * far, y: y - cos(angle) * far };
      });
      trace(context, corners);
      context.moveTo(x + ring * 0.74, y);
      context.arc(x, y, ring * 0.74, 0, 2 * PI);
      context.fillStyle = gradient(context, [x - ring, y - ring], [x + ring, y + ring], ...cloth);
      context.fill('evenodd');
      strokeLine(context, mix(cloth[2], INK, 0.6), 1.4);
      context.beginPath();
      context.arc(x, y, ring * 0.88, 0, 2 * PI);
      strokeLine(context, gold[1], radius * 0.13);
    });
    model.light([back[0], back[1], head[2]], ring * 1.7, cloth[1], 0.25);
  },

  /** A fan of blades behind the leader's back, made of bone or stone. */
  spines(model, { back, radius }, _, bone) {
    const near = behind(model);
    for (const [order, angle] of [-1.35, 1.35, -0.9, 0.9, -0.45, 0.45, 0].entries()) {
      const long = radius * (2.2 + order * 0.2) * (1 + sin(model.pose.phase + angle) * 0.03);
      const at = (along: number, out: number): Point =>
        model.beside(
          back,
          sin(angle) * along * long + cos(angle) * out * radius,
          cos(angle) * along * long - sin(angle) * out * radius,
        );
      model.plate(
        [at(0.1, -0.3), at(0.66, -0.34), at(1.1, 0), at(0.66, 0.34), at(0.1, 0.3)],
        bone,
        {
          near: near + order * 0.1,
        },
      );
      model.plate(
        [at(0.3, 0), at(0.66, 0.24), at(1, 0), at(0.3, 0.2)],
        [bone[1], bone[2], bone[2]],
        {
          near: near + order * 0.1 + 0.05,
          line: 0,
        },
      );
    }
  },

  /** Wings of skin between long fingers, on the leader's back. */
  wings(model, { back, radius }, cloth, bone) {
    const near = behind(model);
    const beat = sin(model.pose.phase) * 0.16 + model.pose.strike * 0.2;
    for (const side of [-1, 1]) {
      const at = (out: number, up: number): Point =>
        model.beside(back, side * out * radius, (up + beat * out * 0.6) * radius);
      const skin = [
        at(0.1, 0.2),
        at(1, 1.7),
        at(2, 2.5),
        at(2.3, 1.5),
        at(3.3, 1.2),
        at(2.5, 0.5),
        at(2.6, -0.4),
        at(1.7, 0),
        at(1.1, -0.7),
        at(0.6, -0.2),
      ];
      model.plate(skin, cloth, { near });
      for (const tip of [at(3.3, 1.2), at(2.6, -0.4), at(1.1, -0.7)])
        model.limb([at(1, 1.6), tip], [2, 0.8], bone, near + 0.2);
      model.limb([at(0, 0), at(1, 1.7), at(2, 2.6)], [3.4, 3.4, 0.8], bone, near + 0.3);
    }
  },
};

const crowns: Record<Regalia['crown'], (model: Model, on: Bearer, shades: Shades) => void> = {
  antlers(model, { head: [x, y, z], radius }, bone) {
    for (const side of [-1, 1]) {
      const at = (out: number, up: number): Point => [
        x + side * out * radius,
        y - 3 - up,
        z + up * radius,
      ];
      const thick = radius * 0.15;
      model.limb(
        [at(0.4, 0.6), at(0.95, 1.4), at(1.15, 2), at(0.95, 2.7)],
        [thick, thick, thick * 0.8, 0.7],
        bone,
      );
      model.limb([at(0.95, 1.35), at(1.6, 1.55), at(1.95, 2.15)], [thick, thick * 0.8, 0.7], bone);
      model.limb([at(1.1, 1.9), at(1.5, 2.2), at(1.6, 2.7)], [thick * 0.8, thick * 0.6, 0.7], bone);
      model.limb(
        [at(0.75, 1.1), at(0.4, 1.5), at(0.4, 1.9)],
        [thick * 0.8, thick * 0.6, 0.7],
        bone,
      );
    }
  },

  /** Horns like a bull's, wider than the leader's head. */
  horns(model, { head: [x, y, z], radius }, bone) {
    for (const side of [-1, 1]) {
      const at = (out: number, up: number): Point => [
        x + side * out * radius,
        y - 2,
        z + up * radius,
      ];
      const thick = radius * 0.3;
      model.limb(
        [at(0.5, 0.6), at(1.35, 0.85), at(1.85, 1.4), at(1.6, 2.2)],
        [thick, thick * 0.95, thick * 0.65, 0.8],
        bone,
      );
      model.limb([at(1.02, 0.76), at(1.12, 0.8)], [thick * 1.12, thick * 1.12], gold, 0.2);
    }
  },

  /** A crown with two feathers, longer than the leader's arms. */
  plumes(model, { head: [x, y, z], radius }, cloth) {
    const sway = sin(model.pose.phase) * 0.14;
    for (const side of [-1, 1]) {
      const at = (out: number, up: number): Point => [
        x + (side * out + sway * up * 0.5) * radius,
        y - 4 - out * 5,
        z + up * radius,
      ];
      model.limb(
        [at(0.3, 0.8), at(0.7, 2), at(1.6, 2.8), at(2.6, 2.5), at(3.1, 1.6)],
        [2.6, 3.6, 4, 3.6, 0.8],
        cloth,
      );
      for (const [out, up] of [
        [0.66, 1.9],
        [1.55, 2.76],
        [2.55, 2.53],
      ] as const)
        model.ball(at(out, up), [3.6, 3.6, 3.6], gold, 0.5);
    }
    const at = (out: number, up: number): Point =>
      model.beside([x, y, z], out * radius, up * radius);
    model.plate(
      [
        at(-0.66, 0.72),
        at(-0.8, 1.3),
        at(-0.36, 1.1),
        at(0, 1.75),
        at(0.36, 1.1),
        at(0.8, 1.3),
        at(0.66, 0.72),
      ],
      gold,
      { near: 14 },
    );
    model.ball(at(0, 1.15), [3.6, 3.6, 4.4], ['#ffffff', cloth[1], cloth[2]], 20);
  },
};
