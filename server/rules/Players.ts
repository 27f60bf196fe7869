import type { Store, StoredRole } from '#server/store/Store';
import { Player } from './Player';
import { repairRole } from './repairRole';

/** Roles are `ID_STEP` apart, because followers and summoned units use the ids between them. */
const FIRST_ID = 1_000_000_000;
const ID_STEP = 1000;

/** All players with a role, including bots and offline players. */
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

  /** All real players. */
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

  /**
   * Returns whether a real player has this name. Names of bots may be used again, because they are drawn from the same
   * lists.
   */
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
