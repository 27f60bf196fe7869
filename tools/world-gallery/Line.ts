import { unframe } from '#framework/net/frames';
import type { Replies } from '#framework/net/messages.generated';
import { NetBase } from '#framework/net/NetBase';
import { readFrom } from '#framework/net/PB';
import type { Battlefield } from '#server/fight/Battlefield';
import type { Hero } from '#server/fight/Hero';
import type { Message } from '#server/fight/messages';
import { requestTypes } from '#server/sockets/commands';
import type { Reply } from '#server/sockets/Session';

/** The client's connection to a server that runs in the same process. `answer` receives the client's messages. */
export class Line extends NetBase {
  answer: (cmd: number, record: any) => void = () => {};

  push<C extends keyof Replies>(cmd: C, record: Reply<C>): void {
    this.route(cmd, structuredClone(record));
  }

  /** Moves the hero to a battlefield, which answers all messages from now on. */
  enter(field: Battlefield, hero: Hero): void {
    const { mapId, map, realm } = field;
    const [x, y] = map.birthPoint!;
    const { mapType } = realm.tables.MapLine[mapId]!;
    this.answer = (cmd, record) => this.deliver(field.receive(hero, cmd, record));
    this.push(1201, { code: { ok: true }, mapId, line: 1, x, y, mapType });
    this.push(1300, { skillDTO: hero.skills });
    this.deliver(field.enter(hero, { x, y }));
  }

  deliver(messages: readonly Message[]): void {
    for (const { cmd, record } of messages) this.push(cmd, record as never);
  }

  protected override write(frame: Uint8Array): boolean {
    const { cmd, data } = readFrom('GameMsg', unframe(frame)!);
    const type = requestTypes.get(cmd);
    this.answer(cmd, (type && readFrom(type, data ?? new Uint8Array())) ?? {});
    return true;
  }
}
