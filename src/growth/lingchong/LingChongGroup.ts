import { singleton } from '#framework/core/singleton';
import type { SpiritPetFateCfg } from '#tables/pet/SpiritPetFateCfg';
import { SpiritPetProxy } from './SpiritPetProxy';

/** Kinds of spirit pets that make one another stronger. */
export class LingChongGroup {
  readonly group: number;
  readonly name: string;
  /** The kinds. */
  readonly fabao: readonly number[];
  /** What each level gives, from 1 on. */
  readonly childs: SpiritPetFateCfg[] = [];
  /** 0 until it is activated. */
  level = 0;

  constructor({ group, name, fabao }: SpiritPetFateCfg) {
    this.group = group;
    this.name = name;
    this.fabao = fabao;
  }

  getLevelInfo(): SpiritPetFateCfg | undefined {
    return this.childs[this.level - 1];
  }

  /** None at the top. */
  getNextLevelInfo(): SpiritPetFateCfg | undefined {
    return this.childs[this.level];
  }

  getActiviteFabao(): number {
    return this.countMembersAt(1);
  }

  checkCanActivite(): boolean {
    return this.getActiviteFabao() === this.fabao.length;
  }

  /** How many members have the stage that the next level asks for. */
  checkCanLevelUpLenght(): number {
    const next = this.getNextLevelInfo();
    return next ? this.countMembersAt(next.level) : 0;
  }

  private countMembersAt(stage: number): number {
    const { huanhuaInfo } = singleton(SpiritPetProxy);
    return this.fabao.filter((kind) => (huanhuaInfo[kind] ?? 0) >= stage).length;
  }
}
