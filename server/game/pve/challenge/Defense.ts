import type { Monster } from '#server/fight/Monster';
import { showBuff } from '#server/fight/shield';
import type { Game } from '#server/Game';
import { SECOND } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { refuse } from '#server/rules/refuse';
import type { GuardmonsterCfg } from '#tables/dungeon/GuardmonsterCfg';
import { allSides } from '../allSides';
import { PartyFight } from './PartyFight';

const Refusal = { COOLING: 2838, NONE_LEFT: 2839 } as const;
const FIRST_WAVE_MS = 5000;
const WAVES_A_BUFF = 3;
const BUFF_MS = 10_000;
const Buff = { SHIELD: 1, HEALING: 2, ARMOUR: 3 } as const;
const buffs = Object.values(Buff);
/** Positions of the three party members at the start, in columns of the map to the right of the defended unit. */
const BESIDE_HER = [3, -3, 6];
/**
 * Distance from the defended unit at which monsters appear, as a share of the way to the edge of the map. Small enough
 * to keep the unit in view.
 */
const NEARNESS = 1 / 3;
const HEALED = 0.4;
const ARMOUR = 0.6;

/** A party defends a unit against wave after wave. */
export class Defense {
  readonly fight: PartyFight;
  private wave = 0;
  private readonly buffs: Partial<Record<number, number>> = {};
  private buffsReadyAt = 0;
  private defended: Monster | undefined;
  /** Players who have received their reward before the end. */
  private readonly settled = new Set<Player>();

  constructor(
    private readonly game: Game,
    private readonly reward: (player: Player, stood: GuardmonsterCfg | undefined) => void,
  ) {
    const row = game.tables.Guard[1]!;
    this.fight = new PartyFight(game, {
      ...row,
      timeOut: () => this.end(this.wave - 1),
      cleared: () => this.waveIsBeaten(),
      left: (_, player) => this.settle(player),
      died: (_, unit) => unit === this.defended && this.end(this.wave - 1),
    });
  }

  start(members: readonly Player[]): void {
    const { instance } = this.fight;
    const { npc, checkPoint } = this.game.tables.Guard[1]!;
    this.fight.enter(members, checkPoint, BESIDE_HER);
    const [defended] = instance.addMonsters(npc, {
      team: 0,
      isHelpless: true,
      cells: [checkPoint],
    });
    this.defended = defended;
    instance.after(FIRST_WAVE_MS, () => this.nextWave());
  }

  private nextWave(): void {
    const { instance } = this.fight;
    const wave = ++this.wave;
    for (const player of instance.players) player.push(1984, { id: wave, t: true });
    const cells = this.cellsAround();
    for (const [template, count] of this.rowOf(wave)!.monster as [number, number][]) {
      instance.addMonsters(template, { count, cells, isAggressive: true });
    }
    if (wave % WAVES_A_BUFF === 0) this.addBuff();
    if (!this.rowOf(wave + 1)) return;
    instance.after(SECOND * this.game.tables.Guard[1]!.brushcd, () => {
      if (this.wave === wave) this.nextWave();
    });
  }

  private cellsAround(): number[][] {
    const [x, y] = this.game.tables.Guard[1]!.checkPoint as [number, number];
    const approach = (from: number, to: number) => from + Math.round(NEARNESS * (to - from));
    return allSides(this.fight.instance.field.map).map(([column, row]) => [
      approach(x, column!),
      approach(y, row!),
    ]);
  }

  /** Skips to a wave for a developer command. */
  skipTo(wave: number): void {
    this.wave = Math.max(0, wave - 1);
    if (this.rowOf(wave)) this.nextWave();
  }

  private waveIsBeaten(): void {
    if (this.rowOf(this.wave + 1)) this.nextWave();
    else this.end(this.wave);
  }

  private rowOf(wave: number): GuardmonsterCfg | undefined {
    return this.game.tables.Guardmonster[wave];
  }

  private end(stood: number): void {
    const { instance } = this.fight;
    instance.end();
    for (const player of instance.players) {
      if (!this.settled.has(player)) this.reward(player, this.rowOf(stood));
    }
  }

  /** Gives the reward to a player who leaves before the end. Returns whether there was a reward. */
  settle(player: Player): boolean {
    const { instance } = this.fight;
    const stood = this.rowOf(this.wave - 1);
    if (!stood || instance.isOver || this.settled.has(player)) return false;
    this.settled.add(player);
    this.reward(player, stood);
    if (instance.players.every((other) => this.settled.has(other))) instance.end();
    return true;
  }

  // ---- buffs for the defended unit

  private addBuff(): void {
    const id = this.game.pick(buffs)!;
    this.buffs[id] = (this.buffs[id] ?? 0) + 1;
    const buffList = [{ key: id, value: this.buffs[id] }];
    for (const player of this.fight.instance.players) player.push(1986, { buffList });
  }

  /** Uses one of the party's buffs on the defended unit. Returns how many buffs of the same kind are left. */
  use(id: number): number {
    const { instance } = this.fight;
    const left = (this.buffs[id] ?? 0) - 1;
    if (left < 0 || !this.defended || instance.isOver) refuse(Refusal.NONE_LEFT);
    if (this.game.clock.now < this.buffsReadyAt) refuse(Refusal.COOLING);
    this.buffs[id] = left;
    this.buffsReadyAt = this.game.clock.now + SECOND * this.game.tables.Guard[1]!.buffCd;
    this.help(this.defended, id);
    return left;
  }

  private help(defended: Monster, id: number): void {
    const { instance } = this.fight;
    const { field } = instance;
    if (id === Buff.SHIELD) instance.shield(defended, id, BUFF_MS);
    else if (id === Buff.HEALING) instance.heal(defended, HEALED * defended.strength.hp);
    else {
      defended.strength.harmReduce = ARMOUR;
      showBuff(field, defended, this.game.tables.Buff[id]!, BUFF_MS, () => {
        defended.strength.harmReduce = 0;
      });
    }
  }
}
