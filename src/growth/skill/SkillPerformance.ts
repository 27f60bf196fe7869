import { UnitAction } from '#world/units/actions/UnitAction';

/** Plays the movements of a skill, one after the other. */
export class SkillPerformance extends UnitAction {
  private round = 0;

  constructor(
    private readonly movements: readonly number[],
    private readonly begun: (round: number) => void,
  ) {
    super();
  }

  /** Doesn't put the action into a pool, because each one is created for a single use. */
  override recycle = (): void => this.onRecycle();

  override playAction(...args: Parameters<UnitAction['playAction']>): void {
    this._action = this.movements[this.round];
    super.playAction(...args);
    this.begun(this.round);
  }

  override playComplete(): void {
    this.round++;
    this._isEnd = this.round >= this.movements.length;
  }
}
