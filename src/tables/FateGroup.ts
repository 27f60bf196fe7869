import type { FateLevel, LevelOf } from './FateLevel';
import { purse } from './purse';

/** Treasures or spirits of the hero that give attributes once they are all there, and more the further they come. */
export abstract class FateGroup<Level extends FateLevel> {
  /** 0 until it is activated. */
  level = 0;
  readonly group: number;
  readonly name: string;
  /** The members. */
  readonly fabao: readonly number[];
  protected abstract readonly levelOf: LevelOf;

  /** One row for each level. */
  constructor(readonly childs: readonly Level[]) {
    const [first] = childs as [Level];
    this.group = first.group;
    this.name = first.name;
    this.fabao = first.fabao;
  }

  getLevelInfo(): Level | undefined {
    return this.childs[this.level - 1];
  }

  /** None at the top. */
  getNextLevelInfo(): Level | undefined {
    return this.childs[this.level];
  }

  /** How many members the hero owns. */
  getActiviteFabao(): number {
    return this.childs[0]!.countReady(this.levelOf);
  }

  /** How many members are far enough for the next level. */
  checkCanLevelUpLenght(): number {
    return this.getNextLevelInfo()?.countReady(this.levelOf) ?? 0;
  }

  /** Whether the members are ready for the next level, and the bag pays for it. */
  get canRaise(): boolean {
    const next = this.getNextLevelInfo();
    return next?.isReady(this.levelOf) === true && purse.canPay(...next.price);
  }
}
