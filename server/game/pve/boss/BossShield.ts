import type { Unit } from '#server/fight/Unit';
import type { Instance } from '#server/rules/Instance';

const LASTS_MS = 8000;

/** A boss that has come down to one of its marks, which are shares of its hit points, cannot be hurt for a while. */
export class BossShield {
  private passed = 0;
  private drop: (() => void) | undefined;

  constructor(
    private readonly instance: Instance,
    private readonly buffId: number,
    private readonly marks: readonly number[],
  ) {}

  /** The boss has been hurt. */
  follow(boss: Unit): void {
    const share = boss.hp / boss.strength.hp;
    const passed = this.marks.filter((mark) => share <= mark).length;
    if (!boss.isAlive || passed <= this.passed) return;
    this.passed = passed;
    this.drop = this.instance.shield(boss, this.buffId, LASTS_MS);
  }

  /** The player has tapped in time. */
  break(): void {
    this.drop?.();
  }
}
