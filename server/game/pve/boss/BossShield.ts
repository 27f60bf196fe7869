import type { Unit } from '#server/fight/Unit';
import type { Instance } from '#server/rules/Instance';

const LASTS_MS = 8000;

/** Protects a boss for a while whenever its hit points fall to one of the given shares. */
export class BossShield {
  private passed = 0;
  private drop: (() => void) | undefined;

  constructor(
    private readonly instance: Instance,
    private readonly buffId: number,
    private readonly marks: readonly number[],
  ) {}

  /** Protects the boss if its hit points have fallen to the next share. */
  follow(boss: Unit): void {
    const share = boss.hp / boss.strength.hp;
    const passed = this.marks.filter((mark) => share <= mark).length;
    if (!boss.isAlive || passed <= this.passed) return;
    this.passed = passed;
    this.drop = this.instance.shield(boss, this.buffId, LASTS_MS);
  }

  /** Ends the shield early, because the player has tapped in time. */
  break(): void {
    this.drop?.();
  }
}
