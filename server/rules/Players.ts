import type { Store, StoredRole } from '#server/store/Store';
import { Player } from './Player';
import { repairRole } from './repairRole';

/** Followers and summoned units have ids between those of two roles. */
const FIRST_ID = 1_000_000_000;
const ID_STEP = 1000;

/** Everybody who has a role, online or not. */
export class Players {
  private readonly byId = new Map<number, Player>();

  constructor(private readonly store: Store) {
    for (const stored of store.roles) {
      repairRole(stored);
      this.byId.set(stored.role.id, new Player(stored));
    }
  }

  get all(): Player[] {
    return [...this.byId.values()];
  }

  /** Those who are no neighbours. */
  get persons(): Player[] {
    return this.all.filter(({ isBot }) => !isBot);
  }

  get bots(): Player[] {
    return this.all.filter(({ isBot }) => isBot);
  }

  get online(): Player[] {
    return this.all.filter(({ session }) => session);
  }

  get(id: number): Player | undefined {
    return this.byId.get(id);
  }

  /** Neighbours don't mind a namesake: their names are drawn as those are that a new player is offered. */
  isNameTaken(name: string): boolean {
    return this.persons.some(({ role }) => role.name === name);
  }

  add(stored: StoredRole): Player {
    const player = new Player(stored);
    this.store.putFirst(stored);
    this.byId.set(player.id, player);
    return player;
  }

  nextId(): number {
    return Math.max(FIRST_ID - ID_STEP, ...this.byId.keys()) + ID_STEP;
  }
}
