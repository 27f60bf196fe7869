import { UnitAction } from '#world/units/actions/UnitAction';

/** The movements of a skill, one after another. */
export class SkillPerformance extends UnitAction {
  private round = 0;

  constructor(
    private readonly movements: readonly number[],
    private readonly begun: (round: number) => void,
  ) {
    super();
  }

  /** It is made for one performance, and no pool takes it. */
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
