import type { Replies, RoleDTO } from '#framework/net/messages.generated';
import type { Reply, Session } from '#server/sockets/Session';
import type { StoredRole } from '#server/store/Store';

/** A role with its stored data: a real player, who has a session while online, or a bot. */
export class Player {
  /** Connection of the client that plays this role, while it is online. */
  session: Session | undefined;

  constructor(readonly stored: StoredRole) {}

  get id(): number {
    return this.role.id;
  }

  get role(): RoleDTO {
    return this.stored.role;
  }

  /** Number of breakthroughs of the hero. */
  get rebirth(): number {
    return this.stored.rebirth ?? 0;
  }

  get isBot(): boolean {
    return this.stored.isNeighbour === true;
  }

  /** Sends a message to the client if it is online. During a request, the message arrives before the reply. */
  push<C extends keyof Replies>(cmd: C, record: Reply<C>): void {
    this.session?.push(cmd, record);
  }

  /** Runs an action after the reply to the current request, or at once if there is none. */
  after(action: () => void): void {
    if (this.session) this.session.after(action);
    else action();
  }
}
