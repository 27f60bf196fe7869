import { expect, it, vi } from 'vitest';
import type { GameEvent } from '#engine/EventDispatcher';
import { unframe } from '../net/frames';
import { NetBase } from '../net/NetBase';
import { readFrom } from '../net/PB';
import { Events } from './Events';
import { dispatch } from './Facade';
import { d_interest } from './interests';
import { Service } from './Service';

class MailService extends Service {
  readonly heard: number[] = [];
  @d_interest(Events.MAIN_TASK_FINISHED) update({ data }: GameEvent<number>): void {
    this.heard.push(data);
  }
}

class Wire extends NetBase {
  readonly written: Uint8Array[] = [];
  protected write(framed: Uint8Array): boolean {
    this.written.push(unframe(framed.slice())!);
    return true;
  }
}

it('encodes a request with the message type that belongs to the number of its command', () => {
  vi.useFakeTimers();
  const wire = new Wire();
  const mail = new MailService(1);
  mail.onRegister();
  mail.send(1702, { mailIds: [7, 8] });
  const { cmd, data } = readFrom('GameMsg', wire.written[0]!);
  expect([cmd, readFrom('GetMailItems_C2S_Msg', data)]).toEqual([1702, { mailIds: [7, 8] }]);
  // @ts-expect-error A request with fields requires a record.
  mail.send(1702);
});

it('calls the methods of a service that are marked as handlers of an event', () => {
  const mail = new MailService(1);
  mail.onRegister();
  dispatch(Events.MAIN_TASK_FINISHED, 3);
  expect(mail.heard).toEqual([3]);
  // @ts-expect-error The event requires the id of the finished task.
  dispatch(Events.MAIN_TASK_FINISHED);
  // @ts-expect-error This event has no data.
  dispatch(Events.MAIL_LIST_CHANGED, 3);
  const handler = Object.getOwnPropertyDescriptor(MailService.prototype, 'update')!;
  const update: TypedPropertyDescriptor<MailService['update']> = handler;
  // @ts-expect-error The method expects a number, which the event doesn't have.
  d_interest(Events.MAIL_LIST_CHANGED)(MailService.prototype, 'update', update);
});
