import { Animation } from '../Animation';

const LETTERS = 'abcdefghijklmnopqrstuvwxyABCDEFGHIJKLMNOPQRSTUVWXY';

const riding: readonly number[] = [Animation.RIDE, Animation.ASTRIDE, Animation.GLIDE];

/** Distribution of a figure's pictures over its sheets */
export class SubPackage {
  /** Whether the figure is a mount, which only flies */
  isMountInfo = false;

  /**
   * With `pakType` 1, one sheet contains all directions of an action. With 0, each direction has a sheet of its own.
   */
  constructor(readonly pakType: number) {}

  /** Combines an action and a direction or face in one number. */
  static getADKey(action: number, direction: number): number {
    return (action << 8) | direction;
  }

  /** Returns the name of a sheet. */
  getRes(direction: number, action: number): string {
    return this.pakType === 1 ? LETTERS[action]! : LETTERS[action]! + direction;
  }

  /**
   * Returns the action whose pictures are drawn. Mounts always use those for flying. Figures without pictures for riding
   * use those for standing.
   */
  getRealAction(action: number): number {
    if (this.isMountInfo && riding.includes(action)) return Animation.FLY;
    return action === Animation.RIDE ? Animation.STAND : action;
  }
}
