/** The client without a server, for tests of screens: the test reads requests and sends the answers. */
import { beforeEach, vi } from 'vitest';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { WSNet } from '#framework/net/WSNet';
import { BagProxy } from '#ui/bag/BagProxy';
import { stepFrame, useSteppedClock } from './frames';

/** Requests that the client has sent in this test. */
export const sent: [cmd: number, record: any][] = [];
export const commands = (): number[] => sent.map(([cmd]) => cmd);

class SilentNet extends WSNet {
  override send(cmd: number, record?: object | null): boolean {
    return sent.push([cmd, record]) > 0;
  }
}

const net = new SilentNet();

beforeEach(() => {
  vi.restoreAllMocks();
  useSteppedClock();
  stepFrame();
  sent.length = 0;
  // Removes requests of earlier tests that wait for an answer.
  net.close();
});

/** Sends an answer of the server. It is a success, unless the record says otherwise. */
export function push(cmd: number, record: object = {}): void {
  net.route(cmd, { code: { ok: true }, ...record });
  stepFrame();
}

/** Makes all requests fail, as without a connection. */
export const loseLine = (): unknown => vi.spyOn(net, 'send').mockReturnValue(false);

/** Gives the hero exactly these items. */
export function own(goods: Record<string, number>): void {
  const count = (id: string | number) => goods[id] ?? 0;
  vi.spyOn(BagProxy.prototype, 'getItemCount').mockImplementation(count);
  vi.spyOn(BagProxy.prototype, 'getItemCountByItemID').mockImplementation(count);
  dispatch(Events.BAG_CHANGED);
}

export { tap } from './finger';
