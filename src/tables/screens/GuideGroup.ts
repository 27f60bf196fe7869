import type { GuideCfg } from './GuideCfg';

/** Consecutive steps of the tutorial. The first step contains the start conditions for all of them. */
export class GuideGroup {
  /** Number of the tutorial step that the player has reached, counted from 1. */
  step = 1;
  readonly groupid: number;
  readonly limit1: number;
  readonly value1: number;
  readonly limit2: number;
  readonly value2: number;

  constructor(readonly groups: readonly GuideCfg[]) {
    const [first] = groups as [GuideCfg];
    this.groupid = first.group;
    this.limit1 = first.limit1;
    this.value1 = first.value1;
    this.limit2 = first.limit2;
    this.value2 = first.value2;
  }

  getGuide(step = this.step): GuideCfg | undefined {
    return this.groups[step - 1];
  }

  isComplete(): boolean {
    return this.step === this.groups.length;
  }

  /** Returns the value of a kind of start condition, or undefined if the steps have none of this kind. */
  getCheckValue(kind: number): number | undefined {
    if (this.limit1 === kind) return this.value1;
    return this.limit2 === kind ? this.value2 : undefined;
  }

  /** Returns whether there is a start condition of this kind. */
  passLimit(kind: number): boolean {
    return this.limit1 === kind || this.limit2 === kind;
  }
}
