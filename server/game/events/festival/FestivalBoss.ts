import { damagePerSecond } from '#server/fight/harm';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { heroAt, monsterAt } from '#tables/balance/curve';
import { festival } from '#tables/balance/festival';
import { growthAt } from '#tables/balance/growthAt';
import { levelOfDay } from '#tables/balance/levels';
import type { Run } from '../calendar';
import { shareOfDay } from '../race';

/** So many tries bring it down, and neighbours have done most of them by the evening. */
const ENDURES = 50;
const OF_NEIGHBOURS = 1.2;
/** A hero doesn't strike all the time. */
const STRIKES = 0.7;

/** What a hero who has played since the server opened does to it in one try. */
export function harmOfTry({ first }: Run): number {
  const level = levelOfDay(Math.max(1, first));
  const hero = heroAt(level);
  const grown = { ...hero, atk: growthAt(level) * hero.atk };
  return Math.round(STRIKES * festival.seconds * damagePerSecond(grown, monsterAt(level)));
}

/**
 * Each day of the festival has a boss whom everybody strikes. When it falls it rises anew. What it has lost follows from what
 * has been done to it, so nothing of it is kept.
 */
export class FestivalBoss {
  constructor(private readonly game: Game) {}

  /** On a day of a run. */
  on(run: Run, day: number): { id: number; hp: number; maxHp: number } {
    const { clock, players } = this.game;
    const { bosses } = festival;
    const maxHp = ENDURES * harmOfTry(run);
    const ofNeighbours = OF_NEIGHBOURS * shareOfDay(clock, day) * maxHp;
    const harm = players.all.reduce((sum, each) => sum + this.harmBy(each, day), ofNeighbours);
    const hp = Math.ceil(maxHp - (harm % maxHp));
    return { id: bosses[(day - run.first) % bosses.length]!, hp, maxHp };
  }

  harmBy(player: Player, day: number): number {
    return this.game.actionCounter.count(player, 'harmedFestivalBoss', '', day, day);
  }
}
