import type { Replies, RoleDTO } from '#framework/net/messages.generated';
import type { Reply, Session } from '#server/sockets/Session';
import type { StoredRole } from '#server/store/Store';

/** Somebody with a role: a person, who is online with a session, or a neighbour, who lives in the server. */
export class Player {
  /** The client that plays the role now. */
  session: Session | undefined;

  constructor(readonly stored: StoredRole) {}

  get id(): number {
    return this.role.id;
  }

  get role(): RoleDTO {
    return this.stored.role;
  }

  /** How many breakthroughs the hero has behind it. */
  get rebirth(): number {
    return this.stored.rebirth ?? 0;
  }

  get isBot(): boolean {
    return this.stored.isNeighbour === true;
  }

  /** Tells the client, if there is one. During a request this comes before the reply. */
  push<C extends keyof Replies>(cmd: C, record: Reply<C>): void {
    this.session?.push(cmd, record);
  }

  /** Does something once the reply to the present request has gone out; at once when there is none. */
  after(action: () => void): void {
    if (this.session) this.session.after(action);
    else action();
  }
}
