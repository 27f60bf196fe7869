import type { FateLevel, LevelOf } from './FateLevel';
import { purse } from './purse';

/**
 * A group of magic treasures or spirit pets that adds attributes once the hero owns all members, and more as they
 * advance.
 */
export abstract class FateGroup<Level extends FateLevel> {
  /** Level of the group; 0 until it is activated. */
  level = 0;
  readonly group: number;
  readonly name: string;
  /** Ids of the magic treasures or kinds of spirit pets in the group. */
  readonly fabao: readonly number[];
  protected abstract readonly levelOf: LevelOf;

  /** `childs` are the rows of the group's levels. */
  constructor(readonly childs: readonly Level[]) {
    const [first] = childs as [Level];
    this.group = first.group;
    this.name = first.name;
    this.fabao = first.fabao;
  }

  getLevelInfo(): Level | undefined {
    return this.childs[this.level - 1];
  }

  /** Returns the table row of the group's next level, or undefined at the highest level. */
  getNextLevelInfo(): Level | undefined {
    return this.childs[this.level];
  }

  /** Returns how many treasures or spirit pets of the group the hero owns. */
  getActiviteFabao(): number {
    return this.childs[0]!.countReady(this.levelOf);
  }

  /** Returns how many treasures or spirit pets of the group are advanced enough for its next level. */
  checkCanLevelUpLenght(): number {
    return this.getNextLevelInfo()?.countReady(this.levelOf) ?? 0;
  }

  /** Whether the hero can raise the group: all its members are advanced enough, and the bag contains the price. */
  get canRaise(): boolean {
    const next = this.getNextLevelInfo();
    return next?.isReady(this.levelOf) === true && purse.canPay(...next.price);
  }
}
