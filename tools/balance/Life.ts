/*
 * Simulates a hero's growth in whole minutes, without a server or a screen. Each minute brings
 * kills, and with them experience, coins and gear, then materials that are spent on steps at once,
 * and, when one is due, a try at the next stage. Strength is never stored but worked out from
 * level, worn gear and steps, so a gain counts from the next calculation on. Strength sets the
 * speed of killing and the outcome of a stage, and the stage reached decides which monsters and
 * lines come next.
 */
import {
  bossAt,
  coinsOf,
  experienceAt,
  experienceOf,
  heroAt,
  monsterAt,
  type Strength,
} from '#tables/balance/curve';
import { gearAt, gearId, gearLeftBy, gearParts, type Rarity } from '#tables/balance/gear';
import {
  type GrowthLine,
  growthLines,
  incomeOf,
  rewardsAt,
  tracksAt,
} from '#tables/balance/growth';
import {
  KILLS_A_MINUTE,
  LAST_STAGE,
  lateBreakthroughsBy,
  levelOfStage,
  MAX_LEVEL,
  MINUTES_A_DAY,
  MINUTES_A_NIGHT,
  REGION,
} from '#tables/balance/levels';
import { LORD } from '#tools/sample-world/monsters';
import { wavesBefore } from '#tools/sample-world/stages';

/** As the fight's own tests show: blows that strike in a second, seconds between two blows of a boss. */
const BLOWS_A_SECOND = 3.7;
const BOSS_PAUSE = 1.25;
const STAGE_SECONDS = 60;
/** Somebody as strong as expected slays `KILLS_A_MINUTE`. The way from group to group sets a limit. */
const EXPECTED_BLOWS = 12;
const MOST_KILLS = 50;
const STAGES_OF_FIELD = 10;

/** Minutes that a stage takes besides its waves: countdown, fight and result. */
const STAGE_MINUTES = 0.75;

/** A hero whose player does what the game offers, by the server's own rules. Its days are four hours of play long. */
export class Life {
  minute = 0;
  level = 1;
  stage = 1;
  coins = 0;
  /** What the hero could not do at its last try. */
  waitsFor = '';
  /** Minutes of play since the last new level, stage, step or better piece. */
  idle = 0;
  longestWait = 0;
  private experience = 0;
  /**
   * Minute from which the next stage may be tried. It may be a fraction, while `minute` is always
   * whole.
   */
  private nextTry = 3;
  private seed = 1;
  private readonly worn = gearParts.map(() => ({ level: 1, value: 0 }));
  private readonly materials: number[];
  /** By line, then by track. */
  private readonly levels: number[][];

  /**
   * The place of a line in this array is its index in `materials` and `levels` and the argument of
   * `stepsOf`.
   */
  constructor(private readonly lines: readonly GrowthLine[] = Object.values(growthLines)) {
    this.materials = lines.map(() => 0);
    this.levels = lines.map(({ tracks }) => new Array<number>(tracks).fill(0));
  }

  playMinute(): void {
    this.minute++;
    this.idle++;
    this.fight(1);
    this.collect(1);
    if (this.minute >= this.nextTry && this.stage <= LAST_STAGE) this.tryStage();
    // Taken before the night's fight, so what the hero finds at night does not shorten the wait of
    // the day that ends.
    this.longestWait = Math.max(this.longestWait, this.idle);
    if (this.minute % MINUTES_A_DAY === 0) this.fight(MINUTES_A_NIGHT);
  }

  /** Own attributes, gear and what the lines have given so far. */
  get strength(): Strength {
    // A copy, because the loops below add to it and must not change what `heroAt` returns.
    const strength = { ...heroAt(this.level) };
    const last = heroAt(MAX_LEVEL);
    const grown = this.gainOf((line) => !line.isOfGear);
    const ofGear = 1 + this.gainOf((line) => line.isOfGear ?? false);
    for (const name of Object.keys(strength) as (keyof Strength)[]) {
      // Lines add a share of the attributes at `MAX_LEVEL`, not at the present level, so a step is
      // worth the same to a low hero as to a high one.
      strength[name]! += grown * last[name]!;
    }
    for (const [index, { value }] of this.worn.entries()) {
      strength[gearParts[index]!] += ofGear * value;
    }
    return strength;
  }

  private gainOf(counts: (line: GrowthLine) => boolean): number {
    return this.lines.reduce((sum, line, index) => {
      // A line with 4 tracks of 10 steps that has taken 20 steps gives half of its `gain`.
      const share = this.stepsOf(index) / (line.tracks * line.steps);
      return counts(line) ? sum + line.gain * share : sum;
    }, 0);
  }

  stepsOf(line: number): number {
    return this.levels[line]!.reduce((sum, level) => sum + level);
  }

  private get fieldLevel(): number {
    // First stage of the present group of ten: stage 14 gives 14 - 3 = 11, and stage 20 gives 11
    // as well.
    const first = this.stage - ((this.stage - 1) % STAGES_OF_FIELD);
    return Math.max(1, levelOfStage(Math.min(first, LAST_STAGE)) - 1);
  }

  private get killsAMinute(): number {
    const monster = monsterAt(this.fieldLevel);
    const blows = monster.hp / (this.strength.atk - monster.def);
    // A hero who needs 6 blows instead of 12 kills twice `KILLS_A_MINUTE`, but no more than
    // `MOST_KILLS`.
    return Math.min(MOST_KILLS, (KILLS_A_MINUTE * EXPECTED_BLOWS) / blows);
  }

  private fight(minutes: number): void {
    const { fieldLevel } = this;
    const kills = minutes * this.killsAMinute;
    this.learn(kills * experienceOf(fieldLevel));
    this.coins += kills * coinsOf(fieldLevel);
    // A started kill counts as a whole one here: 2.5 kills bring three chances of gear, but
    // experience and coins for 2.5.
    for (let kill = 0; kill < kills; kill++) this.find({ level: fieldLevel, isBoss: false });
  }

  private learn(experience: number): void {
    this.experience += experience;
    // One large gain, such as a night's, can bring several levels. `experience` keeps only what is
    // left over towards the next one.
    while (this.level < MAX_LEVEL && this.experience >= experienceAt(this.level)) {
      this.experience -= experienceAt(this.level);
      this.level++;
      this.idle = 0;
    }
  }

  private find(monster: { level: number; isBoss: boolean }): void {
    const found = gearLeftBy(monster, () => this.random());
    if (!found) return;
    for (const [index, worn] of this.worn.entries()) {
      for (const rarity of [2, 3, 4, 5, 6] satisfies Rarity[]) {
        // `gearLeftBy` gives only an id, so part and rarity are found by building each possible id
        // and comparing. Parts count from 1, `worn` from 0.
        if (found !== gearId(index + 1, monster.level, rarity)) continue;
        const value = gearAt(index + 1, monster.level, rarity);
        // A piece more than four levels above the hero is dropped for good, not kept for later.
        if (value > worn.value && monster.level <= this.level + 4) {
          worn.value = value;
          this.idle = 0;
        }
      }
    }
  }

  private get lateBreakthroughs(): number {
    return this.stage > LAST_STAGE ? lateBreakthroughsBy(this.minute / MINUTES_A_DAY) : 0;
  }

  /** Materials drop from the beginning, also while their line is closed. */
  private collect(minutes: number): void {
    for (const [index, line] of this.lines.entries()) {
      if (line.comesWithStages) {
        const won = rewardsAt(line, this.stage - 1, this.lateBreakthroughs);
        // Set anew each minute from all that the stages have given so far, less one for each step
        // taken. Adding it up would count the same rewards again.
        this.materials[index] = won - this.stepsOf(index);
      } else this.materials[index]! += (incomeOf(line, this.level) * minutes) / MINUTES_A_DAY;
      // `stage` is the one still to be won, so a line opens once stage `opens` itself is won.
      if (this.stage > line.opens) this.takeSteps(index, line);
    }
  }

  /** The lowest track first. */
  private takeSteps(index: number, line: GrowthLine): void {
    const levels = this.levels[index]!;
    // A copy of the tracks that are open so far, so a closed track at level 0 is never taken for
    // the lowest.
    const owned = levels.slice(0, tracksAt(line, this.stage - 1, this.lateBreakthroughs));
    for (;;) {
      const lowest = Math.min(...owned);
      // Among equals the first track wins: levels 2, 1, 1 raise the second track, at `price(2,
      // 2)`.
      const track = owned.indexOf(lowest);
      const cost = line.price(lowest + 1, track + 1);
      if (lowest === line.steps || this.materials[index]! < cost) return;
      this.materials[index]! -= cost;
      // Both arrays must change: `levels` keeps the step, and `owned` decides the next round.
      levels[track] = owned[track] = lowest + 1;
      this.idle = 0;
    }
  }

  private tryStage(): void {
    const level = levelOfStage(this.stage);
    const isLord = this.stage % REGION === 0;
    const boss = bossAt(level);
    const hero = this.strength;
    const hp = isLord ? LORD * boss.hp : boss.hp;
    const toWin = hp / Math.max(1, hero.atk - boss.def) / BLOWS_A_SECOND;
    const toLose = (hero.hp / Math.max(1, boss.atk - hero.def)) * BOSS_PAUSE;
    // The hero must outlive the boss and also beat the clock. With 3700 health and 10 harm a blow,
    // `toWin` is 3700 / 10 / 3.7 = 100 seconds, enough against a lord with its 120 but not against
    // others with 60.
    if (toWin < toLose && toWin < (isLord ? 2 : 1) * STAGE_SECONDS) {
      this.waitsFor = '';
      this.stage++;
      this.idle = 0;
      this.learn(10 * experienceOf(level));
      this.coins += 20 * coinsOf(level);
      this.find({ level, isBoss: true });
      const waves = wavesBefore(Math.min(this.stage, LAST_STAGE));
      const monsters = waves.reduce((sum, [, count]) => sum + count, 0);
      // Added to the planned time, not to `minute`, so that fractions of minutes carry over and
      // are not rounded up at each stage.
      this.nextTry += STAGE_MINUTES + monsters / this.killsAMinute;
    } else {
      // Whoever would win but runs out of time lacks attack. Whoever falls first lacks health and
      // defence.
      this.waitsFor = toWin < toLose ? 'attack' : 'health and defence';
      this.nextTry = this.minute + 5;
    }
  }

  /** The same in every life. */
  private random(): number {
    // A Lehmer generator. The products stay far below 2^53 and are therefore exact, and the seed
    // never becomes 0, so results lie strictly between 0 and 1.
    this.seed = (this.seed * 48271) % 0x7fffffff;
    return this.seed / 0x7fffffff;
  }
}
