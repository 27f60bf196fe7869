import type { GrowthLine } from '#tables/balance/GrowthLine';
import { growthLines } from '#tables/balance/growth';
import { SimulatedPlayer } from './SimulatedPlayer';

const lines: readonly (readonly [string, GrowthLine])[] = Object.entries(growthLines);
/**
 * Name of the growth line for pet equipment. Each tier costs three times as much as the one before, so this line is
 * either complete early or makes no progress for weeks. `firstToEnd` leaves it out.
 */
const SHORT_LINE = 'petGear';

/** Number of upgrades that a simulated hero has bought, day by day */
export class ProgressLog {
  /** Total number of upgrades at the end of each day, for each growth line. */
  private readonly days: number[][] = [lines.map(() => 0)];

  constructor(days: number) {
    const life = new SimulatedPlayer();
    while (this.days.length <= days) {
      life.playDay();
      this.days.push(lines.map((_, index) => life.stepsOf(index)));
    }
  }

  /** Returns the number of upgrades on a day in all growth lines, except for masteries, which rise automatically. */
  stepsOn(day: number): number {
    return lines.reduce((sum, [, line], index) => {
      if (line.isMastery) return sum;
      return sum + this.days[day]![index]! - this.days[day - 1]![index]!;
    }, 0);
  }

  get lastStep(): number {
    return this.days.findLastIndex((_, day) => day > 0 && this.stepsOn(day) > 0);
  }

  /** Longest time between two upgrades of the same growth line, in days, with the line's name. */
  get longestPause(): { days: number; line: string } {
    const pauses = lines.flatMap(([name, line], index) =>
      line.isMastery ? [] : { days: this.pauseOf(index), line: name },
    );
    return pauses.reduce((one, other) => (other.days > one.days ? other : one));
  }

  /** Growth line that is complete first, except for `SHORT_LINE`, and the day of its last upgrade. */
  get firstToEnd(): { day: number; line: string } {
    const ends = lines.flatMap(([name], index) =>
      name === SHORT_LINE ? [] : { day: this.movesOf(index).at(-1)!, line: name },
    );
    return ends.reduce((one, other) => (other.day < one.day ? other : one));
  }

  /** Returns the days on which upgrades of a growth line were bought. */
  private movesOf(line: number): number[] {
    return this.days.flatMap((day, number) =>
      number > 0 && day[line]! > this.days[number - 1]![line]! ? [number] : [],
    );
  }

  private pauseOf(line: number): number {
    const moves = this.movesOf(line);
    return Math.max(0, ...moves.slice(1).map((day, index) => day - moves[index]!));
  }
}
