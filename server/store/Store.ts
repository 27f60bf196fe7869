import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { reportOnce } from '#engine/faults';
import type { RoleDTO } from '#framework/net/messages.generated';
import type { FileClaim } from './FileClaim';

/** Data saved by features, by name. Contains only values that JSON can represent. */
export type Records = Record<string, object>;

/** A role as it is saved between two runs of the server. */
export interface StoredRole {
  /** Account id of the player. */
  userId: string;
  serverId: number;
  role: RoleDTO;
  /** Whether the role is a bot. Nobody can log in with it. */
  isNeighbour?: boolean;
  coin: number;
  diamond: number;
  /** Number of breakthroughs of the hero. */
  rebirth?: number;
  /** Id of the pet that follows the hero, if it has one. */
  petId?: number;
  /** Levels of skills, by skill id. Those of level 1 are missing. */
  skills?: Record<string, number>;
  /** Id of the field on which the hero was last. */
  mapId?: number;
  /** Last server day whose beginning was processed for this role. */
  day?: number;
  records?: Records;
  /**
   * Entries hidden because their table row is missing, with their places, by the name of the record that contained
   * them.
   */
  unknown?: Partial<Record<string, [place: string, thing: unknown][]>>;
}

export interface Saved {
  roles: StoredRole[];
  /** Data that belongs to no role, by the name of the feature. */
  world: Records;
}

/**
 * All data that outlives the process. The server regularly writes everything that has changed, as a whole, so that a
 * price and its goods, or the roles of two players, are always saved in the same state.
 */
export class Store {
  /** All roles, the last played first. */
  readonly roles: StoredRole[];
  readonly world: Records;
  private written = '';
  private isLost = false;

  /** Loads the file if one is given, and saves to it as long as the claim is held. */
  constructor(
    private readonly file?: string,
    private readonly claim?: Pick<FileClaim, 'isHeld'>,
  ) {
    ({ roles: this.roles, world: this.world } = (file && read(file)) || { roles: [], world: {} });
  }

  find(userId: string, serverId: number): StoredRole | undefined {
    return this.roles.find((each) => each.userId === userId && each.serverId === serverId);
  }

  /** Moves a role to the front, or adds it there. */
  putFirst(role: StoredRole): void {
    const index = this.roles.indexOf(role);
    if (index >= 0) this.roles.splice(index, 1);
    this.roles.unshift(role);
  }

  /** Returns the ids of the servers on which the account has a role. */
  worldsOf(userId: string): number[] {
    return this.roles.filter((each) => each.userId === userId).map(({ serverId }) => serverId);
  }

  write(): void {
    if (!this.file || this.isLost) return;
    const { roles, world } = this;
    const text = JSON.stringify({ roles, world } satisfies Saved);
    if (text === this.written) return;
    if (this.claim && !this.claim.isHeld) {
      this.stopSaving();
      return;
    }
    // Write to a temporary file first, so that a crash or a full disk leaves the old one intact.
    const draft = `${this.file}.draft`;
    try {
      mkdirSync(dirname(this.file), { recursive: true });
      writeFileSync(draft, text);
      renameSync(draft, this.file);
      this.written = text;
    } catch (error) {
      reportOnce(this, error);
    }
  }

  /** Stops saving after another process has taken over the file. Saving would overwrite the data of that process. */
  private stopSaving(): void {
    this.isLost = true;
    console.error(
      `Another process has taken over ${this.file} while this one was paused. Nothing is saved here any more: restart the game.`,
    );
  }
}

/** Reads the saved data. A damaged file is renamed, because the next save would overwrite it. */
function read(file: string): Saved | undefined {
  let text: string;
  try {
    text = readFileSync(file, 'utf8');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return undefined;
    throw error;
  }
  try {
    return parse(text);
  } catch (error) {
    const aside = `${file}.broken-${Date.now()}`;
    renameSync(file, aside);
    const consequence = `It is now ${aside}, and the game begins without roles.`;
    console.error(`${file} cannot be read. ${consequence}`, error);
    return undefined;
  }
}

function parse(text: string): Saved {
  const saved = JSON.parse(text) as Saved | StoredRole[];
  // Older files contain only the list of roles.
  const { roles, world } = Array.isArray(saved) ? { roles: saved, world: {} } : saved;
  if (!roles.every(({ role }) => role.id)) throw new Error('A role has no id.');
  return { roles, world: { ...world } };
}
