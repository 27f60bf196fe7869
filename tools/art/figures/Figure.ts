import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../common/Cell';
import type { Place } from '../common/shapes';
import type { Moment } from './actions';
import type { Direction } from './View';

/** Paints a figure or its weapon in all directions and actions. */
export interface Pictures {
  readonly cell: Cell;
  /** Returns the picture for a moment of an action, or undefined if the figure has none. */
  paint(moment: Moment): Canvas | undefined;
}

export interface Figure extends Pictures {
  /** Returns the point where projectiles start, relative to the feet. */
  castPoint(direction: Direction): Place;
  /** Returns the position of the head, seen from the front. */
  head(): Head;
}

export interface Head extends Place {
  radius: number;
}
