import { damagePerSecond } from '#server/fight/harm';
import type { Game } from '#server/Game';
import { DAY, HOUR, MINUTE, weekOf } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { bossAt } from '#tables/balance/curve';
import { CampDB } from '#tables/camp/CampDB';
import type { DungeonsCfg } from '#tables/camp/DungeonsCfg';
import { membersOf } from '../camp/campMembers';

/** Time that a camp needs to kill a boss if every member uses all daily attempts. */
const KILL_TIME = 17 * HOUR;
/** Chance that a bot attacks a boss as soon as it appears, and the share of the hit points that the best one takes */
const FIRST_STRIKE = { chance: 0.3, best: 0.03 };

export interface AbyssBoss {
  id: number;
  hp: number;
  maxHp: number;
  killer: string;
  /** Damage that each player has done to the boss, by role id. */
  harms: Partial<Record<number, number>>;
}

const ladders = worldRecord('campDungeon', () => ({
  week: 0,
  /** Bosses that each camp has reached, the current one last. */
  camps: {} as Partial<Record<string, AbyssBoss[]>>,
}));

/** Progress of the camps in their dungeon this week. Bots use their attempts, too. */
export class CampAbyss {
  readonly rows: readonly DungeonsCfg[];

  constructor(
    private readonly game: Game,
    private readonly killed: (camp: string, id: number) => void,
    /** Called at the end of a week with the bosses that a camp has killed. */
    private readonly weekOver: (week: number, camp: string, fallen: readonly number[]) => void,
  ) {
    this.rows = game.index(CampDB).getFubenBoss();
    game.clock.every(MINUTE, () => this.letNeighboursStrike());
  }

  /** Returns a camp's bosses of this week. Each Monday starts with the first one. */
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
    record.camps[camp] ??= [this.createBoss(camp, this.rows[0]!)];
    return record.camps[camp];
  }

  /** Returns the state of a boss, or undefined if the camp has not reached it. */
  find(camp: string, id: number): AbyssBoss | undefined {
    return this.bossesOf(camp).find((boss) => boss.id === id);
  }

  currentBoss(camp: string): AbyssBoss {
    return this.bossesOf(camp).at(-1)!;
  }

  /** Applies the damage of an attempt. Returns whether it killed the boss. */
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
    if (next) bosses.push(this.createBoss(camp, next));
  }

  /** Makes a boss the current one for a developer command. */
  skipTo(camp: string, id: number): void {
    const bosses = this.bossesOf(camp);
    bosses.length = Math.min(bosses.length, id);
    while (bosses.length < id) {
      bosses.at(-1)!.hp = 0;
      this.openNext(camp);
    }
  }

  // ---- hit points and damage

  /** Creates a boss that suits the camp's strength. Some bots have attacked it already. */
  private createBoss(camp: string, row: DungeonsCfg): AbyssBoss {
    const members = membersOf(this.game, camp);
    const harmOf = (member: Player) => this.expectedHarm(member, row);
    const aDay = this.tries * sumOf(members.map(harmOf));
    const least = this.game.tables.Monster[row.bossId]!.hp;
    const hp = Math.max(least, Math.round((aDay * KILL_TIME) / DAY));
    const first = members.filter(({ isBot }) => isBot && this.game.random() < FIRST_STRIKE.chance);
    const share = (FIRST_STRIKE.best * hp) / Math.max(...first.map(harmOf));
    const harms = Object.fromEntries(
      first.map((member) => [member.id, Math.round(share * harmOf(member))]),
    );
    return { id: row.id, hp, maxHp: hp + sumOf(Object.values(harms)), killer: '', harms };
  }

  private get tries(): number {
    return this.game.index(CampDB).triesInDungeon;
  }

  /** Returns the damage that a member does in one attempt on average. */
  private expectedHarm(member: Player, { bossId }: DungeonsCfg): number {
    const { level } = this.game.tables.Monster[bossId]!;
    const seconds = this.game.index(CampDB).dungeonMs / 1000;
    return Math.round(seconds * damagePerSecond(this.game.strength.of(member), bossAt(level)));
  }

  /** Lets bots use their daily attempts, spread over the whole day. */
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

const sumOf = (numbers: readonly number[]): number => numbers.reduce((sum, each) => sum + each, 0);
