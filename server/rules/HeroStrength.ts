import { guard } from '#engine/faults';
import type { Game } from '#server/Game';
import type { Strength } from '#tables/balance/curve';
import { attributes, damageShares } from '#tables/columns';
import { RoleDB } from '#tables/role/RoleDB';
import type { Player } from './Player';

/** Attributes of a hero in a fight. */
export type Attributes = Required<Strength>;

/** Attributes that one feature adds to a hero, and combat power that is not based on attributes. */
type Gain = Partial<Attributes> & { power?: number };

/** Attributes of a unit without any strength. */
export const noAttributes = Object.fromEntries(
  Object.keys({ ...attributes, ...damageShares }).map((name) => [name, 0]),
) as Attributes;

/** Calculates the attributes of heroes from their level and from all features. */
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

  /** Adds a source of strength. It returns any number of records that contain attributes, such as table rows. */
  add(source: (player: Player) => readonly object[]): void {
    this.sources.push(source);
  }

  of(player: Player): Attributes {
    return this.measure(player).attributes;
  }

  powerOf(player: Player): number {
    return this.measure(player).power;
  }

  /**
   * Returns a function that sorts players by the difference between their combat power and that of the given player.
   */
  nearestTo(player: Player): (one: Player, other: Player) => number {
    const own = this.powerOf(player);
    const distance = (each: Player) => Math.abs(Math.log(this.powerOf(each) / own));
    return (one, other) => distance(one) - distance(other);
  }

  /** Calculates a player's attributes again after a change, and sends them to the client. */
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
    // An error in one source must not keep the player from playing or from appearing in rankings.
    for (const source of this.sources) guard(() => source(player).forEach(add), undefined);
    const strength = { attributes, power: power + roles.caculateZDLObj(attributes) };
    this.known.set(player, strength);
    return strength;
  }
}
