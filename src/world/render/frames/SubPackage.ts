import { Animation } from '../Animation';

const LETTERS = 'abcdefghijklmnopqrstuvwxyABCDEFGHIJKLMNOPQRSTUVWXY';

/** In which sheets the pictures of a descriptor lie. */
export class SubPackage {
  /** A mount only flies. */
  isMountInfo = false;

  /** One sheet holds all directions of an action (1), or each direction has its own (0). */
  constructor(readonly pakType: number) {}

  /** One number for an action and a direction or face. */
  static getADKey(action: number, direction: number): number {
    return (action << 8) | direction;
  }

  /** The name of a sheet. */
  getRes(direction: number, action: number): string {
    return this.pakType === 1 ? LETTERS[action]! : LETTERS[action]! + direction;
  }

  /** The action whose pictures are drawn: a rider sits on its mount, or stands if it cannot sit, and the mount flies. */
  getRealAction(action: number): number {
    if (this.isMountInfo && action === Animation.ASTRIDE) return Animation.FLY;
    if (action !== Animation.RIDE) return action;
    return this.isMountInfo ? Animation.FLY : Animation.STAND;
  }
}
