import type { Messages, Replies, Requests } from '#framework/net/messages.generated';
import type { Reply } from '#server/sockets/Session';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';

/** What the client of one hero is told. */
export type Message = {
  [C in keyof Replies]: { to: number; cmd: C; record: Reply<C> };
}[keyof Replies];

/** What a battlefield does when a hero's client says something, by command id. */
export type Handlers = {
  [C in keyof Requests]?: (
    field: Battlefield,
    hero: Hero,
    request: Messages[Requests[C] & keyof Messages],
  ) => void;
};
