import { bossOfStage, harmOfBoss } from '#content/monsters';
import { rewardOf, wavesBefore } from '#content/pve/stages';
import { fieldOfStage } from '#content/regions';
import {
  bossAt,
  experienceAt,
  experienceOf,
  heroAt,
  monsterAt,
  type Strength,
} from '#tables/balance/curve';
import { giftShare, openingWeek } from '#tables/balance/eventGifts';
import { type GrowthLine, incomeOf } from '#tables/balance/GrowthLine';
import {
  GEAR_GRADES,
  gearAt,
  gearId,
  gearLeftBy,
  gearParts,
  gearRarities,
  levelOfGrade,
  partsInNeed,
} from '#tables/balance/gear';
import { growthLines } from '#tables/balance/growth';
import { rewardsAt, tracksAt } from '#tables/balance/growthAt';
import {
  GIVING_WAY,
  hasOutgrown,
  KILLS_PER_MINUTE,
  LAST_STAGE,
  lateBreakthroughsBy,
  levelOfStage,
  MAX_LEVEL,
  MINUTES_A_DAY,
  REGION,
} from '#tables/balance/levels';
import { cardGain } from '#tables/balance/sales';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { activePlayer, type Player } from './players';

/**
 * Number of the hero's hits in a second, and seconds between two attacks of a boss. Both were measured in the tests of
 * fights.
 */
const BLOWS_A_SECOND = 3.7;
const BOSS_PAUSE = 1.25;
const STAGE_SECONDS = 60;
/**
 * Number of hits with which a hero of the expected strength kills a monster. Such a hero kills `KILLS_PER_MINUTE`
 * monsters a minute; one who needs fewer hits kills more.
 */
const EXPECTED_BLOWS = 12;
const MOST_KILLS = 50;

/**
 * Minutes that a stage takes in addition to its waves of monsters: countdown, boss fight and result. Meanwhile the hero
 * does not fight on the field.
 */
const STAGE_MINUTES = 0.75;

/** Minutes of play a day that are enough to collect all upgrade materials that monsters on the fields don't drop. */
const MINUTES_FOR_ALL = 130;

interface Piece {
  part: number;
  /** Hero level that is required to wear this piece of equipment */
  level: number;
  value: number;
}

const pieces = new Map<string, Piece>();
for (let part = 1; part <= gearParts.length; part++) {
  for (let grade = 0; grade < GEAR_GRADES; grade++) {
    const level = levelOfGrade(grade);
    for (const rarity of gearRarities) {
      pieces.set(gearId(part, level, rarity), { part, level, value: gearAt(part, level, rarity) });
    }
  }
}

/**
 * A simulated hero whose player does everything that the game offers. Costs and rewards follow the server's own rules.
 */
export class SimulatedPlayer {
  /** Minutes of play on all days together. */
  minute = 0;
  /** Number of the current day, counted from 1. `minuteOfDay` counts its minutes of play. */
  day = 1;
  private minuteOfDay = 0;
  level = 1;
  stage = 1;
  /**
   * Attributes that the hero lacked in the last failed attempt at a stage: attack, or health and defence. Empty after a
   * victory.
   */
  waitsFor = '';
  /** Minutes of play since the hero last became stronger or won a stage. `longestWait` is the longest such time. */
  idle = 0;
  longestWait = 0;
  private experience = 0;
  private nextTry = 3;
  private seed = 1;
  private readonly lines: readonly GrowthLine[] = Object.values(growthLines);
  /** Attribute value of the worn equipment in each equipment slot. */
  private readonly worn = gearParts.map(() => 0);
  /** Equipment for which the hero's level is still too low */
  private bag: Piece[] = [];
  private readonly materials: number[];
  /**
   * Levels by growth line, such as mounts or gems. A line has one level for each thing that it upgrades, for example
   * one for each equipment slot.
   */
  private readonly levels: number[][];

  constructor(private readonly player: Player = activePlayer) {
    this.materials = this.lines.map(() => 0);
    this.levels = this.lines.map(({ tracks }) => new Array<number>(tracks).fill(0));
  }

  playDay(): void {
    const { day } = this;
    while (this.day === day) this.playMinute();
  }

  playMinute(): void {
    this.minute++;
    this.minuteOfDay++;
    this.idle++;
    const isAtStage = this.minute >= this.nextTry && this.stage <= LAST_STAGE;
    if (isAtStage) this.tryStage();
    this.fight(this.player.onFields * (isAtStage ? 1 - STAGE_MINUTES : 1));
    this.collect();
    this.longestWait = Math.max(this.longestWait, this.idle);
    if (this.minuteOfDay < this.player.minutesOn(this.day)) return;
    this.claimGifts();
    this.fight(this.player.minutesAway);
    this.day++;
    this.minuteOfDay = 0;
  }

  /** Total attributes of the hero, the equipment and all growth lines. */
  get strength(): Strength {
    const strength = { ...heroAt(this.level) };
    const last = heroAt(MAX_LEVEL);
    const ofCard = this.player.hasCard ? cardGain : 0;
    const grown = this.gainOf((line) => !line.isOfGear);
    const ofGear = 1 + this.gainOf((line) => line.isOfGear ?? false);
    for (const name of Object.keys(strength) as (keyof Strength)[]) {
      strength[name]! += ofCard * strength[name]! + grown * last[name]!;
    }
    for (const [index, value] of this.worn.entries()) {
      strength[gearParts[index]!] += ofGear * value;
    }
    return strength;
  }

  private gainOf(counts: (line: GrowthLine) => boolean): number {
    return this.lines.reduce((sum, line, index) => {
      const share = this.stepsOf(index) / (line.tracks * line.steps);
      return counts(line) ? sum + line.gain * share : sum;
    }, 0);
  }

  stepsOf(line: number): number {
    return this.levels[line]!.reduce((sum, level) => sum + level);
  }

  private get fieldLevel(): number {
    return fieldOfStage(Math.min(this.stage, LAST_STAGE)).level;
  }

  private get killsAMinute(): number {
    const monster = monsterAt(this.fieldLevel);
    const blows = monster.hp / (this.strength.atk - monster.def);
    return Math.min(MOST_KILLS, (KILLS_PER_MINUTE * EXPECTED_BLOWS) / blows);
  }

  private fight(minutes: number): void {
    const { fieldLevel } = this;
    const kills = minutes * this.killsAMinute;
    this.learn(kills * experienceOf(fieldLevel));
    for (let kill = 0; kill < kills; kill++) this.loot({ level: fieldLevel, isBoss: false });
  }

  private learn(experience: number): void {
    this.experience += experience;
    while (this.level < MAX_LEVEL && this.experience >= experienceAt(this.level)) {
      this.experience -= experienceAt(this.level);
      this.level++;
      this.idle = 0;
      this.wearBetter();
    }
  }

  private loot(monster: { level: number; isBoss: boolean }): void {
    const gear = gearLeftBy(monster, () => this.random());
    if (gear) this.receive([[gear, 1]]);
  }

  private receive(goods: readonly ItemCount[]): void {
    for (const [id, count] of goods) {
      if (id === Currency.EXPERIENCE) this.learn(count);
      const piece = pieces.get(id);
      if (piece) this.bag.push(piece);
    }
    this.wearBetter();
  }

  private wearBetter(): void {
    for (const { part, level, value } of this.bag) {
      if (level > this.level || value <= this.worn[part - 1]!) continue;
      this.worn[part - 1] = value;
      this.idle = 0;
    }
    this.bag = this.bag.filter(({ level }) => level > this.level);
  }

  private get lateBreakthroughs(): number {
    const days = this.day - 1 + this.minuteOfDay / this.player.minutesOn(this.day);
    return this.stage > LAST_STAGE ? lateBreakthroughsBy(days) : 0;
  }

  /**
   * Adds the upgrade materials that the hero gets in a minute of play, and buys upgrades with them. Monsters also drop
   * materials of growth lines that are still locked. Materials from other sources are spread evenly over the day's
   * play.
   */
  private collect(): void {
    const { onFields } = this.player;
    const minutes = this.player.minutesOn(this.day);
    const doneOfDay = Math.min(1, minutes / MINUTES_FOR_ALL);
    for (const [index, line] of this.lines.entries()) {
      if (line.comesWithStages) {
        const won = rewardsAt(line, this.stage - 1, this.lateBreakthroughs);
        this.materials[index] = won - this.stepsOf(index);
      } else {
        const { ofMonsters = 0.5 } = line;
        // The `strengthen` line takes its material from smelting, which costs the player no time.
        const won = line === growthLines.strengthen ? 1 : doneOfDay;
        const share = (onFields * ofMonsters) / MINUTES_A_DAY + (won * (1 - ofMonsters)) / minutes;
        this.materials[index]! += share * incomeOf(line, this.level);
      }
      if (this.stage > line.opens) this.takeSteps(index, line);
    }
  }

  /** Adds the upgrade materials and equipment that the day's events give. */
  private claimGifts(): void {
    if (this.player.hasCard) this.openChest();
    const ofDay = openingWeek[this.day - 1];
    for (const [index, line] of this.lines.entries()) {
      if (line.comesWithStages) continue;
      const share = ofDay ? giftShare.openingWeek : giftShare.later;
      const isGiven = ofDay ? line === growthLines[ofDay] : this.stage > line.opens;
      if (!isGiven) continue;
      const pieces = Math.floor(share * line.supply(this.level));
      this.materials[index]! += pieces * (line.worth?.(this.level) ?? 1);
    }
  }

  private openChest(): void {
    const [part] = partsInNeed(this.level, (part) => this.worn[part - 1]!);
    this.receive([[gearId(part!, this.level, 6), 1]]);
  }

  /**
   * Buys all upgrades of a growth line that the hero can pay. Of the things that the line upgrades, such as equipment
   * slots, the one with the lowest level always comes first.
   */
  private takeSteps(index: number, line: GrowthLine): void {
    const levels = this.levels[index]!;
    const owned = levels.slice(0, tracksAt(line, this.stage - 1, this.lateBreakthroughs));
    for (;;) {
      const lowest = Math.min(...owned);
      const track = owned.indexOf(lowest);
      const cost = line.price(lowest + 1, track + 1);
      if (lowest === line.steps || this.materials[index]! < cost) return;
      this.materials[index]! -= cost;
      levels[track] = owned[track] = lowest + 1;
      this.idle = 0;
    }
  }

  private tryStage(): void {
    const level = levelOfStage(this.stage);
    const isLord = this.stage % REGION === 0;
    const { atk, def } = bossAt(level);
    const { hp, drop } = bossOfStage(this.stage);
    const hero = this.strength;
    const toWin = hp! / Math.max(1, hero.atk - def) / BLOWS_A_SECOND;
    const harm = harmOfBoss(this.stage) * Math.max(1, atk - hero.def);
    const toLose = (hero.hp / harm) * BOSS_PAUSE;
    if (toWin < toLose && toWin < (isLord ? 2 : 1) * STAGE_SECONDS) {
      this.waitsFor = '';
      this.idle = 0;
      this.receive(drop!);
      this.loot({ level, isBoss: true });
      this.climb();
      const isWayClear = hasOutgrown(this.level, this.stage);
      const waves = isWayClear ? [] : wavesBefore(Math.min(this.stage, LAST_STAGE));
      const monsters = waves.reduce((sum, [, count]) => sum + count, 0);
      this.nextTry += STAGE_MINUTES + monsters / this.killsAMinute;
    } else {
      this.waitsFor = toWin < toLose ? 'attack' : 'health and defence';
      this.nextTry = this.minute + 5;
    }
  }

  /**
   * Moves on to the next stage after a victory. Bosses that are too weak for the hero are skipped, but give their
   * rewards.
   */
  private climb(): void {
    const field = fieldOfStage(this.stage);
    const last = Math.min(this.stage + GIVING_WAY, LAST_STAGE);
    do this.receive(rewardOf(this.stage++));
    while (
      this.stage <= last &&
      fieldOfStage(this.stage) === field &&
      hasOutgrown(this.level, this.stage)
    );
  }

  /** Returns random numbers that are the same in each run. */
  private random(): number {
    this.seed = (this.seed * 48271) % 0x7fffffff;
    return this.seed / 0x7fffffff;
  }
}
