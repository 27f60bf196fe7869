import type { GrowthLine } from '#tables/balance/GrowthLine';
import { growthLines } from '#tables/balance/growth';
import { SimulatedPlayer } from './SimulatedPlayer';

const lines: readonly (readonly [string, GrowthLine])[] = Object.entries(growthLines);
/** Each of its tiers takes three times as long as the one before, so it ends early or stands still for weeks. */
const SHORT_LINE = 'petGear';

/** Which steps a hero has taken by the end of each day. */
export class ProgressLog {
  /** By day, then by line. */
  private readonly days: number[][] = [lines.map(() => 0)];

  constructor(days: number) {
    const life = new SimulatedPlayer();
    while (this.days.length <= days) {
      life.playDay();
      this.days.push(lines.map((_, index) => life.stepsOf(index)));
    }
  }

  /** How many steps the player takes on a day, of all lines. Masteries rise by themselves. */
  stepsOn(day: number): number {
    return lines.reduce((sum, [, line], index) => {
      if (line.isMastery) return sum;
      return sum + this.days[day]![index]! - this.days[day - 1]![index]!;
    }, 0);
  }

  get lastStep(): number {
    return this.days.findLastIndex((_, day) => day > 0 && this.stepsOn(day) > 0);
  }

  /** The longest time from one step of a line to its next, in days, and the line's name. */
  get longestPause(): { days: number; line: string } {
    const pauses = lines.flatMap(([name, line], index) =>
      line.isMastery ? [] : { days: this.pauseOf(index), line: name },
    );
    return pauses.reduce((one, other) => (other.days > one.days ? other : one));
  }

  /** The line that is done before all others, but for one, and the day of its last step. */
  get firstToEnd(): { day: number; line: string } {
    const ends = lines.flatMap(([name], index) =>
      name === SHORT_LINE ? [] : { day: this.movesOf(index).at(-1)!, line: name },
    );
    return ends.reduce((one, other) => (other.day < one.day ? other : one));
  }

  /** The days on which a line has moved. */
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
