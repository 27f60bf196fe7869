import type { Canvas } from '@napi-rs/canvas';
import { pavilion } from '../maps/props/buildings';
import { BLOSSOM, broadTree, pine } from '../maps/props/trees';
import { paintIsle } from './isle';

const SIZE = 260;

/** One of the tower's caves: an island with a pavilion, high up on the way to heaven. */
export const paintCave = (): Canvas =>
  paintIsle({
    width: SIZE,
    height: SIZE,
    ground: { centre: [SIZE / 2, 170], radiusX: 104, radiusY: 34, depth: 80 },
    things: [
      [-66, -6, pine(2), 0.5],
      [8, 2, pavilion(), 0.5],
      [74, 0, broadTree(BLOSSOM, 5), 0.45],
    ],
  });
