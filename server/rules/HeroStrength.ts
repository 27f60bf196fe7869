import { guard } from '#engine/faults';
import type { Game } from '#server/Game';
import type { Strength } from '#tables/balance/curve';
import { attributes, damageShares } from '#tables/columns';
import { RoleDB } from '#tables/role/RoleDB';
import type { Player } from './Player';

/** What a hero fights with. */
export type Attributes = Required<Strength>;

/** What one feature adds to a hero: attributes, and combat power that comes from none of them. */
type Gain = Partial<Attributes> & { power?: number };

/** Of someone without any strength. */
export const noAttributes = Object.fromEntries(
  Object.keys({ ...attributes, ...damageShares }).map((name) => [name, 0]),
) as Attributes;

/** How strong heroes are: what their level gives, and what each feature adds. */
export class HeroStrength {
  private readonly sources: ((player: Player) => readonly object[])[] = [];
  private readonly listeners: ((player: Player) => void)[] = [];
  private readonly known = new WeakMap<Player, { attributes: Attributes; power: number }>();

  constructor(private readonly game: Game) {
    this.add(({ role }) => {
      const row = game.index(RoleDB).getJobCfgByJobAndLevel(role.job, role.level);
      return row ? [row] : [];
    });
  }

  /** A feature says what it adds: any number of records that name attributes, such as rows of its tables. */
  add(source: (player: Player) => readonly object[]): void {
    this.sources.push(source);
  }

  of(player: Player): Attributes {
    return this.measure(player).attributes;
  }

  powerOf(player: Player): number {
    return this.measure(player).power;
  }

  /** Sorts players: those first who are about as strong as one. */
  nearestTo(player: Player): (one: Player, other: Player) => number {
    const own = this.powerOf(player);
    const distance = (each: Player) => Math.abs(Math.log(this.powerOf(each) / own));
    return (one, other) => distance(one) - distance(other);
  }

  /** Somebody's hero has changed: it fights with that from now on, and its client learns of it. */
  refresh(player: Player): void {
    this.known.delete(player);
    for (const listener of this.listeners) listener(player);
    player.push(1016, { code: { ok: true }, zhanli: this.powerOf(player) });
  }

  listen(listener: (player: Player) => void): void {
    this.listeners.push(listener);
  }

  private measure(player: Player): { attributes: Attributes; power: number } {
    const known = this.known.get(player);
    if (known) return known;
    const roles = this.game.index(RoleDB);
    const attributes = { ...noAttributes };
    let power = 0;
    const add = (gain: Gain) => {
      roles.addProperties(attributes, gain);
      power += gain.power ?? 0;
    };
    // Whoever cannot be measured could not play, and would be missing in everybody's ranks.
    for (const source of this.sources) guard(() => source(player).forEach(add), undefined);
    const strength = { attributes, power: power + roles.caculateZDLObj(attributes) };
    this.known.set(player, strength);
    return strength;
  }
}
