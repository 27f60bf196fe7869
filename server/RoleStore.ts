import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { RoleDTO } from '#framework/net/messages.generated';

/** A role as it is kept between two runs of the server. */
export interface StoredRole {
  /** The account and the server that the role belongs to. */
  userId: string;
  serverId: number;
  role: RoleDTO;
  coin: number;
  diamond: number;
  /** Levels of skills that are above 1. */
  skills?: Record<string, number>;
  /** The field where the hero was last. */
  mapId?: number;
}

/** Followers and summoned units have ids between those of two roles. */
const FIRST_ID = 1_000_000_000;
const ID_STEP = 1000;

/** All roles of all servers, the last played first. With a file they outlive the process. */
export class RoleStore {
  private roles: StoredRole[];

  constructor(private readonly file?: string) {
    this.roles = file ? readRoles(file) : [];
  }

  find(userId: string, serverId: number): StoredRole | undefined {
    return this.roles.find((each) => each.userId === userId && each.serverId === serverId);
  }

  get(roleId: number): StoredRole | undefined {
    return this.roles.find(({ role }) => role.id === roleId);
  }

  hasName(name: string): boolean {
    return this.roles.some(({ role }) => role.name === name);
  }

  nextId(): number {
    return Math.max(FIRST_ID - ID_STEP, ...this.roles.map(({ role }) => role.id)) + ID_STEP;
  }

  /** Puts the role in front and keeps it. */
  save(role: StoredRole): void {
    this.roles = [role, ...this.roles.filter((each) => each !== role)];
    if (!this.file) return;
    mkdirSync(dirname(this.file), { recursive: true });
    writeFileSync(this.file, JSON.stringify(this.roles, null, 2));
  }

  /** The servers on which the account has a role. */
  worldsOf(userId: string): number[] {
    return this.roles.filter((each) => each.userId === userId).map(({ serverId }) => serverId);
  }
}

function readRoles(file: string): StoredRole[] {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    return [];
  }
}
