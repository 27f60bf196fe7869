import { damagePerSecond } from '#server/fight/harm';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { heroAt, monsterAt } from '#tables/balance/curve';
import { festival } from '#tables/balance/festival';
import { growthAt } from '#tables/balance/growthAt';
import { levelOfDay } from '#tables/balance/levels';
import type { Run } from '../calendar';
import { shareOfDay } from '../race';

/** Number of attempts that a single player would need to kill the boss. Bots do most of the damage by the evening. */
const ATTEMPTS_PER_KILL = 50;
const OF_NEIGHBOURS = 1.2;
/** Share of an attempt's time in which the hero attacks. */
const ATTACKING_SHARE = 0.7;

/** Returns the damage of one attempt by a hero who has played since the server's opening. */
export function harmOfTry({ first }: Run): number {
  const level = levelOfDay(Math.max(1, first));
  const hero = heroAt(level);
  const grown = { ...hero, atk: growthAt(level) * hero.atk };
  return Math.round(ATTACKING_SHARE * festival.seconds * damagePerSecond(grown, monsterAt(level)));
}

/**
 * The boss of a day of the festival, which all players attack. It revives whenever it dies. Its hit points are
 * calculated from the total damage, and not saved.
 */
export class FestivalBoss {
  constructor(private readonly game: Game) {}

  /** Returns the boss on a day of a run. */
  on(run: Run, day: number): { id: number; hp: number; maxHp: number } {
    const { clock, players } = this.game;
    const { bosses } = festival;
    const maxHp = ATTEMPTS_PER_KILL * harmOfTry(run);
    const ofNeighbours = OF_NEIGHBOURS * shareOfDay(clock, day) * maxHp;
    const harm = players.all.reduce((sum, each) => sum + this.harmBy(each, day), ofNeighbours);
    const hp = Math.ceil(maxHp - (harm % maxHp));
    return { id: bosses[(day - run.first) % bosses.length]!, hp, maxHp };
  }

  harmBy(player: Player, day: number): number {
    return this.game.actionCounter.count(player, 'harmedFestivalBoss', '', day, day);
  }
}
