import { damagePerSecond } from '#server/fight/harm';
import type { Game } from '#server/Game';
import { DAY, HOUR, MINUTE, weekOf } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { bossAt } from '#tables/balance/curve';
import { CampDB } from '#tables/camp/CampDB';
import type { DungeonsCfg } from '#tables/camp/DungeonsCfg';
import { membersOf } from '../camp/campMembers';

/** So long a boss holds out when all members use their tries. */
const ENDURES = 17 * HOUR;

export interface AbyssBoss {
  id: number;
  hp: number;
  maxHp: number;
  killer: string;
  /** What each role has done to it. */
  harms: Partial<Record<number, number>>;
}

const ladders = worldRecord('campDungeon', () => ({
  week: 0,
  /** Those whom each camp has reached, the present one last. */
  camps: {} as Partial<Record<string, AbyssBoss[]>>,
}));

/** How far the camps have come down this week. Neighbours use their tries, too. */
export class CampAbyss {
  readonly rows: readonly DungeonsCfg[];

  constructor(
    private readonly game: Game,
    private readonly killed: (camp: string, id: number) => void,
    /** Tells which bosses have fallen in a week that is over. */
    private readonly weekOver: (week: number, camp: string, fallen: readonly number[]) => void,
  ) {
    this.rows = game.index(CampDB).getFubenBoss();
    game.clock.every(MINUTE, () => this.letNeighboursStrike());
  }

  /** Mondays begin with the first boss. */
  private bossesOf(camp: string): AbyssBoss[] {
    const record = ladders(this.game);
    const week = weekOf(this.game.clock.now);
    if (record.week !== week) {
      const { week: last, camps } = record;
      Object.assign(record, { week, camps: {} });
      for (const [each, bosses = []] of Object.entries(camps)) {
        const fallen = bosses.filter(({ hp }) => hp === 0).map(({ id }) => id);
        this.weekOver(last, each, fallen);
      }
    }
    record.camps[camp] ??= [this.measure(camp, this.rows[0]!)];
    return record.camps[camp];
  }

  /** Nothing for those who are still to come. */
  find(camp: string, id: number): AbyssBoss | undefined {
    return this.bossesOf(camp).find((boss) => boss.id === id);
  }

  currentBoss(camp: string): AbyssBoss {
    return this.bossesOf(camp).at(-1)!;
  }

  /** Takes a try's harm off what the camp has left, and tells whether that was the end of the boss. */
  applyDamage(player: Player, id: number, harm: number): boolean {
    const { camp, name } = player.role;
    const boss = this.find(camp, id);
    if (!boss || harm <= 0) return false;
    boss.harms[player.id] = (boss.harms[player.id] ?? 0) + harm;
    if (boss.hp === 0) return false;
    boss.hp = Math.max(0, boss.hp - harm);
    if (boss.hp > 0) return false;
    boss.killer = name;
    this.openNext(camp);
    this.killed(camp, id);
    return true;
  }

  private openNext(camp: string): void {
    const bosses = this.bossesOf(camp);
    const next = this.rows[bosses.length];
    if (next) bosses.push(this.measure(camp, next));
  }

  /** Makes one the present boss, whichever the camp has reached. */
  skipTo(camp: string, id: number): void {
    const bosses = this.bossesOf(camp);
    bosses.length = Math.min(bosses.length, id);
    while (bosses.length < id) {
      bosses.at(-1)!.hp = 0;
      this.openNext(camp);
    }
  }

  // ---- strength

  private measure(camp: string, row: DungeonsCfg): AbyssBoss {
    const harms = membersOf(this.game, camp).map((member) => this.expectedHarm(member, row));
    const aDay = this.tries * harms.reduce((sum, harm) => sum + harm, 0);
    const least = this.game.tables.Monster[row.bossId]!.hp;
    const maxHp = Math.max(least, Math.round((aDay * ENDURES) / DAY));
    return { id: row.id, hp: maxHp, maxHp, killer: '', harms: {} };
  }

  private get tries(): number {
    return this.game.index(CampDB).triesInDungeon;
  }

  /** What a member does in one try. */
  private expectedHarm(member: Player, { bossId }: DungeonsCfg): number {
    const { level } = this.game.tables.Monster[bossId]!;
    const seconds = this.game.index(CampDB).dungeonMs / 1000;
    return Math.round(seconds * damagePerSecond(this.game.strength.of(member), bossAt(level)));
  }

  /** Each of them does it at some time of the day. */
  private letNeighboursStrike(): void {
    const { game } = this;
    for (const camp of Object.keys(game.tables.TribeType)) {
      const neighbours = membersOf(game, camp).filter(({ isBot }) => isBot);
      const chance = (neighbours.length * this.tries * MINUTE) / DAY;
      if (game.random() >= chance) continue;
      const neighbour = game.pick(neighbours)!;
      const boss = this.currentBoss(camp);
      const harm = this.expectedHarm(neighbour, this.rows[boss.id - 1]!);
      this.applyDamage(neighbour, boss.id, harm);
    }
  }
}
