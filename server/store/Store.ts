import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { reportOnce } from '#engine/faults';
import type { RoleDTO } from '#framework/net/messages.generated';
import type { FileClaim } from './FileClaim';

/** What features keep, by their names. Only what JSON can hold. */
export type Records = Record<string, object>;

/** A role as it is kept between two runs of the server. */
export interface StoredRole {
  /** The account and the server that the role belongs to. */
  userId: string;
  serverId: number;
  role: RoleDTO;
  /** Nobody can log in with it. */
  isNeighbour?: boolean;
  coin: number;
  diamond: number;
  /** How many breakthroughs the hero has behind it. */
  rebirth?: number;
  /** Who follows the hero, as soon as somebody does. */
  petId?: number;
  /** Levels of skills that are above 1. */
  skills?: Record<string, number>;
  /** The field where the hero was last. */
  mapId?: number;
  /** The server's day that the role has seen last. */
  day?: number;
  records?: Records;
  /** What no table knows at present, with the place where it was, by the record that held it. */
  unknown?: Partial<Record<string, [place: string, thing: unknown][]>>;
}

export interface Saved {
  roles: StoredRole[];
  /** What belongs to no role. */
  world: Records;
}

/**
 * All that outlives the process. Nobody has to save anything: the server looks again and again for what has changed,
 * and writes it as a whole, so that a price and its goods, or the roles of two players, are always of the same moment.
 */
export class Store {
  /** Those played last come first. */
  readonly roles: StoredRole[];
  readonly world: Records;
  private written = '';
  private isLost = false;

  /** Kept in a file, if one is given, for as long as the claim to it holds. */
  constructor(
    private readonly file?: string,
    private readonly claim?: Pick<FileClaim, 'isHeld'>,
  ) {
    ({ roles: this.roles, world: this.world } = (file && read(file)) || { roles: [], world: {} });
  }

  find(userId: string, serverId: number): StoredRole | undefined {
    return this.roles.find((each) => each.userId === userId && each.serverId === serverId);
  }

  /** Adds a role, or puts one that is known in front. */
  putFirst(role: StoredRole): void {
    const index = this.roles.indexOf(role);
    if (index >= 0) this.roles.splice(index, 1);
    this.roles.unshift(role);
  }

  /** The servers on which the account has a role. */
  worldsOf(userId: string): number[] {
    return this.roles.filter((each) => each.userId === userId).map(({ serverId }) => serverId);
  }

  write(): void {
    if (!this.file || this.isLost) return;
    const { roles, world } = this;
    const text = JSON.stringify({ roles, world } satisfies Saved);
    if (text === this.written) return;
    if (this.claim && !this.claim.isHeld) {
      this.giveUp();
      return;
    }
    // Whoever is killed while writing, or finds the disk full, leaves the old file whole.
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

  /** The game that has the file now knows nothing of what has happened here. */
  private giveUp(): void {
    this.isLost = true;
    console.error(
      `Another game has taken over ${this.file} while this one stood still. Nothing that is played here is kept any more: end it, and start again.`,
    );
  }
}

/** A file that cannot be understood is put aside, or the next save would overwrite it. */
function read(file: string): Saved | undefined {
  let text: string;
  try {
    text = readFileSync(file, 'utf8');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return undefined;
    throw error;
  }
  try {
    return understand(text);
  } catch (error) {
    const aside = `${file}.broken-${Date.now()}`;
    renameSync(file, aside);
    const consequence = `It is now ${aside}, and the game begins without roles.`;
    console.error(`${file} cannot be read. ${consequence}`, error);
    return undefined;
  }
}

function understand(text: string): Saved {
  const saved = JSON.parse(text) as Saved | StoredRole[];
  // Once the file held nothing but roles.
  const { roles, world } = Array.isArray(saved) ? { roles: saved, world: {} } : saved;
  if (!roles.every(({ role }) => role.id)) throw new Error('A role has no id.');
  return { roles, world: { ...world } };
}
