import type { Canvas } from '@napi-rs/canvas';
import type { Place } from '../common/shapes';
import type { Moment } from './actions';
import type { Cell } from './Cell';
import type { Direction } from './View';

/** Anything that the game shows by direction and action. */
export interface Figure {
  readonly cell: Cell;
  /** A finished picture, or nothing when the figure is not made for this moment. */
  paint(moment: Moment): Canvas | undefined;
  /** Where its shots start, counted from the foot. */
  castPoint?(direction: Direction): Place;
}
