import type { Game } from '#server/Game';
import { MINUTE, SECOND } from '#server/rules/Clock';
import { FIRST_MULTI_BOSS, type MultiplayerCfg } from '#tables/boss/MultiplayerCfg';
import type { SharedFight } from './SharedFight';

/** How likely it is that others beat a boss within a minute. */
const BEATEN = 0.02;

export interface SharedBoss {
  row: MultiplayerCfg;
  /** 0 while it lives. */
  returnsAt: number;
  /** Who has beaten it last. */
  camp: string;
  fight?: SharedFight;
}

/** The bosses that are there for all at once. Those that are beaten come again after a while. */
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

  /** Others live here, too. */
  private beatSome(): void {
    const { random } = this.game;
    for (const boss of this.all) {
      const isFree = !boss.returnsAt && !boss.fight?.instance.players.length;
      if (!isFree || random() >= BEATEN) continue;
      // Somebody who has fought along may have been cut off.
      if (boss.fight?.damages.size) boss.fight.win();
      else this.die(boss, this.game.pick(this.camps)!);
    }
  }
}
