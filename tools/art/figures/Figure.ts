import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../common/Cell';
import type { Place } from '../common/shapes';
import type { Moment } from './actions';
import type { Direction } from './View';

/** Anything that the game shows by direction and action. */
export interface Pictures {
  readonly cell: Cell;
  /** A finished picture, or nothing when there is none for this moment. */
  paint(moment: Moment): Canvas | undefined;
}

export interface Figure extends Pictures {
  /** Where its shots start, counted from the foot. */
  castPoint(direction: Direction): Place;
  /** Its head, seen from the front. */
  head(): Head;
}

export interface Head extends Place {
  radius: number;
}
