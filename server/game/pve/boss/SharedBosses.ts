import type { Game } from '#server/Game';
import { MINUTE, SECOND } from '#server/rules/Clock';
import { FIRST_MULTI_BOSS, type MultiplayerCfg } from '#tables/boss/MultiplayerCfg';
import type { SharedFight } from './SharedFight';

/** Chance per minute that bots kill a boss. */
const BOT_KILLS_PER_MINUTE = 0.02;

export interface SharedBoss {
  row: MultiplayerCfg;
  /** Time when the boss respawns, or 0 while it is alive. */
  returnsAt: number;
  /** Camp that killed the boss last. */
  camp: string;
  fight?: SharedFight;
}

/** Shared bosses, which respawn some time after their death. */
export class SharedBosses {
  readonly all: readonly SharedBoss[];
  private readonly camps: readonly string[];

  constructor(private readonly game: Game) {
    this.camps = Object.keys(game.tables.TribeType);
    this.all = (Object.values(game.tables.Multiplayer) as MultiplayerCfg[])
      .filter(({ id }) => id !== FIRST_MULTI_BOSS)
      .map((row) => ({ row, returnsAt: 0, camp: '' }));
    game.clock.every(SECOND, () => this.bringBack());
    game.clock.every(MINUTE, () => this.beatSome());
  }

  find(id: number): SharedBoss | undefined {
    return this.all.find(({ row }) => row.id === id);
  }

  describe() {
    return this.all.map(({ row, returnsAt, camp }) => ({
      key: row.id,
      value: returnsAt,
      value2: camp,
    }));
  }

  die(boss: SharedBoss, camp: string): void {
    boss.returnsAt = this.game.clock.now + SECOND * boss.row.bosscd;
    boss.camp = camp;
    boss.fight?.instance.close();
    boss.fight = undefined;
    this.tell(boss, true);
  }

  comeBack(boss: SharedBoss): void {
    boss.returnsAt = 0;
    this.tell(boss, false);
  }

  private tell({ row }: SharedBoss, dead: boolean): void {
    for (const player of this.game.players.online) player.push(1916, { id: row.id, dead });
  }

  private bringBack(): void {
    for (const boss of this.all) {
      if (boss.returnsAt && boss.returnsAt <= this.game.clock.now) this.comeBack(boss);
    }
  }

  /** Lets bots kill some of the bosses. */
  private beatSome(): void {
    const { random } = this.game;
    for (const boss of this.all) {
      const isFree = !boss.returnsAt && !boss.fight?.instance.players.length;
      if (!isFree || random() >= BOT_KILLS_PER_MINUTE) continue;
      // Players who lost their connection during the fight still get their share.
      if (boss.fight?.damages.size) boss.fight.win();
      else this.die(boss, this.game.pick(this.camps)!);
    }
  }
}
