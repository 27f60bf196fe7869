import type { Messages, Replies, Requests } from '#framework/net/messages.generated';
import type { Reply } from '#server/sockets/Session';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';

/** A message for the client of one hero. */
export type Message = {
  [C in keyof Replies]: { to: number; cmd: C; record: Reply<C> };
}[keyof Replies];

/** Functions that handle the messages of clients, by command id. */
export type Handlers = {
  [C in keyof Requests]?: (
    field: Battlefield,
    hero: Hero,
    request: Messages[Requests[C] & keyof Messages],
  ) => void;
};
