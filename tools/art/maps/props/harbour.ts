import type { Canvas } from '@napi-rs/canvas';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { glow, line, polygon } from '../shapes';
import { prop } from './prop';

/** A boat with a roof of mats, and optionally a sail. */
export function boat(hull: string, sail?: string): Canvas {
  return prop(
    400,
    380,
    (context) => {
      if (sail) {
        context.strokeStyle = '#5a3a34';
        context.lineWidth = 9;
        line(context, [-34, -40], [-34, -330]);
        context.fillStyle = gradient(
          context,
          [-20, -320],
          [110, -90],
          mix(sail, '#ffffff', 0.5),
          sail,
        );
        context.beginPath();
        context.moveTo(-28, -322);
        context.quadraticCurveTo(120, -250, 112, -100);
        context.lineTo(-28, -92);
        context.fill();
        context.strokeStyle = mix(sail, '#40182a', 0.5);
        context.lineWidth = 4;
        for (const [y, right] of [
          [-266, 58],
          [-208, 92],
          [-150, 110],
        ] as const) {
          line(context, [-28, y], [right, y + 8]);
        }
      }
      const mats = gradient(context, [-70, -120], [90, -50], '#f0d89a', '#c09a5a', '#6f4c3a');
      context.fillStyle = mats;
      context.beginPath();
      context.moveTo(-64, -44);
      context.bezierCurveTo(-58, -128, 86, -128, 92, -44);
      context.fill();
      context.fillStyle = gradient(
        context,
        [0, -60],
        [0, 6],
        mix(hull, '#ffe0b0', 0.4),
        hull,
        '#3a2030',
      );
      context.beginPath();
      context.moveTo(-176, -84);
      context.quadraticCurveTo(-110, -46, 0, -46);
      context.quadraticCurveTo(110, -46, 176, -84);
      context.quadraticCurveTo(150, 4, 90, 6);
      context.lineTo(-90, 6);
      context.quadraticCurveTo(-150, 4, -176, -84);
      context.fill();
      context.strokeStyle = GOLD;
      context.lineWidth = 4;
      context.beginPath();
      context.moveTo(-172, -78);
      context.quadraticCurveTo(0, -10, 172, -78);
      context.stroke();
      oval(context, { x: 134, y: -104 }, 16, 19, '#ff9a4a');
    },
    (context) =>
      glow(context, [134, -104], 56, [
        [0, 'rgba(255,220,130,.7)'],
        [1, 'rgba(255,150,60,0)'],
      ]),
  );
}

/** A round tower of plastered stone with a fire or a roof on top. */
export function watchtower(wall: string, hasFire: boolean): Canvas {
  return prop(
    260,
    450,
    (context) => {
      const tones = [mix(wall, '#ffffff', 0.5), wall, mix(wall, '#301a48', 0.55)];
      const shade = gradient(context, [-80, 0], [80, 0], ...tones);
      context.fillStyle = shade;
      polygon(context, [-84, 4], [-60, -270], [60, -270], [84, 4]);
      context.fill();
      context.fillRect(-80, -306, 160, 40);
      for (const x of [-80, -36, 8, 52]) context.fillRect(x, -328, 28, 24);
      context.fillStyle = '#3a2440';
      for (const y of [-210, -130]) context.fillRect(-10, y, 20, 34);
      context.beginPath();
      context.arc(0, -44, 24, Math.PI, 0);
      context.lineTo(24, 4);
      context.lineTo(-24, 4);
      context.fill();
      context.strokeStyle = mix(wall, '#301a48', 0.35);
      context.lineWidth = 3;
      for (const y of [-236, -160, -84]) line(context, [-70, y], [70, y + 3]);
      if (!hasFire) return;
      for (const [half, height, colour] of [
        [34, 92, '#ff8a3a'],
        [22, 62, '#ffd25a'],
        [10, 34, '#fffbe0'],
      ] as const) {
        context.fillStyle = colour;
        context.beginPath();
        context.moveTo(0, -322 - height);
        context.quadraticCurveTo(half * 1.5, -340, 0, -318);
        context.quadraticCurveTo(-half * 1.5, -340, 0, -322 - height);
        context.fill();
      }
    },
    (context) => {
      if (!hasFire) return;
      glow(context, [0, -350], 120, [
        [0, 'rgba(255,220,130,.7)'],
        [1, 'rgba(255,150,60,0)'],
      ]);
    },
  );
}
