import { holdings } from '../holdings';
import type { FabaoFateCfg } from './FabaoFateCfg';

/** A formation of magic treasures, which gives attributes once the hero owns them all. */
export class FazhenGroup {
  isActive = false;
  /** 0 until it is activated. */
  level = 0;
  readonly group: number;
  readonly name: string;
  /** The ids of its treasures. */
  readonly fabao: readonly number[];

  /** One row for each level. */
  constructor(readonly childs: readonly FabaoFateCfg[]) {
    const [first] = childs as [FabaoFateCfg];
    this.group = first.group;
    this.name = first.name;
    this.fabao = first.fabao;
  }

  getLevelInfo(): FabaoFateCfg | undefined {
    return this.childs[this.level - 1];
  }

  getNextLevelInfo(): FabaoFateCfg | undefined {
    return this.childs[this.level];
  }

  /** How many of its treasures the hero owns. */
  getActiviteFabao(): number {
    return this.countFrom(0);
  }

  checkCanActivite(): boolean {
    return this.getActiviteFabao() === this.fabao.length;
  }

  /** How many of its treasures are advanced enough for the next level. */
  checkCanLevelUpLenght(): number {
    const next = this.getNextLevelInfo();
    return next ? this.countFrom(next.level) : 0;
  }

  private countFrom(level: number): number {
    return this.fabao.filter((id) => (holdings.treasureLevel(id) ?? -1) >= level).length;
  }
}
