import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { Global } from '../clock/Global';
import { Events } from '../core/Events';
import { off, on } from '../core/Facade';
import type { NetData } from './NetData';
import { writeTo } from './PB';
import { WSNet } from './WSNet';

/** A socket whose server is played by the test. */
class FakeSocket {
  static readonly OPEN = 1;
  static made: FakeSocket[] = [];
  readyState = 0;
  sent: Uint8Array[] = [];
  onopen?: () => void;
  onclose?: () => void;
  onerror?: () => void;
  onmessage?: (event: { data: ArrayBuffer }) => void;

  constructor(readonly url: string) {
    FakeSocket.made.push(this);
  }
  send(frame: Uint8Array): void {
    this.sent.push(frame);
  }
  close(): void {
    this.readyState = 3;
  }
  accept(): void {
    this.readyState = 1;
    this.onopen!();
  }
  receive(cmd: number, record: object, type: string): void {
    const bytes = writeTo({ cmd, data: writeTo(record, type) }, 'GameMsg')!;
    this.onmessage!({ data: bytes.slice().buffer as ArrayBuffer });
  }
}

const latest = (): FakeSocket => FakeSocket.made.at(-1)!;
let net: WSNet;

Global.initTick();
beforeEach(() => {
  useSteppedClock();
  stepFrames(1000);
  vi.stubGlobal('WebSocket', FakeSocket);
  vi.spyOn(console, 'info').mockImplementation(() => {});
  FakeSocket.made = [];
  net = new WSNet();
  net.setUrl('ws://server/websocket');
  net.connect();
});
afterEach(() => {
  net.cancelReconnect();
  net.close();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('sending', () => {
  it('sends each message with its length in front, and with an empty body if the request has no fields', () => {
    latest().accept();
    net.send(1005, null, 'LoginHeartbeat_C2S_Msg', 0);
    expect([...latest().sent[0]!]).toEqual([5, 0x08, 0xed, 0x07, 0x12, 0]);
  });

  it.each([
    ['dropped before the minimum interval is over', 1801, [0, 100], 150, 1],
    ['sent again at the end of the minimum interval', 1802, [0, 150], 150, 2],
    ['always sent if the minimum interval is 0', 1803, [0, 0], 0, 2],
    ['always sent if it moves the hero', 1202, [0, 0], 150, 2],
  ])('limits how often the same request is sent to the server: %s', (_, cmd, gaps, limit, sent) => {
    latest().accept();
    for (const gap of gaps) {
      if (gap) stepFrame(gap);
      net.send(cmd, null, '', limit);
    }
    expect(latest().sent).toHaveLength(sent);
  });

  it('a request that could not be sent may be repeated immediately', () => {
    expect(net.send(1805, null, '', 10_000)).toBe(false);
    latest().accept();
    expect(net.send(1805, null, '', 10_000)).toBe(true);
  });

  it.each([
    ['its reply, even a refusal', 6, () => latest().receive(1702, {}, 'GetMailItems_S2C_Msg')],
    ['the loss of the connection', 4000, () => latest().onclose!()],
    ['a minute without a reply', 61_000, () => {}],
  ])('allows repeating a request only after %s', (_, passes, happen) => {
    latest().accept();
    const ask = () => net.ask(1702, null, '', 0);
    expect([ask(), ask()]).toEqual([true, false]);
    happen();
    stepFrames(passes);
    if (latest().readyState === 0) latest().accept();
    expect([ask(), ask()]).toEqual([true, false]);
  });

  it('sends requests about different mails in parallel, but only one at a time about the same mail', () => {
    latest().accept();
    const ask = (mail: string) => net.ask(1702, null, '', 0, mail);
    expect(['a', 'b', 'a', 'b'].map(ask)).toEqual([true, true, false, false]);
    latest().receive(1702, {}, 'GetMailItems_S2C_Msg');
    stepFrame();
    expect(['b', 'a'].map(ask)).toEqual([false, true]);
  });

  it('keeps waiting for a reply when notifications with the same command arrive', () => {
    latest().accept();
    net.regRecieveMSGRef(1702, 'GetMailItems_S2C_Msg');
    net.tellAnswers(1702, ({ code }) => code?.ok === true);
    const ask = () => net.ask(1702, null, '', 0);
    ask();
    latest().receive(1702, { code: { ok: false } }, 'GetMailItems_S2C_Msg');
    stepFrame();
    expect(ask()).toBe(false);
    latest().receive(1702, { code: { ok: true } }, 'GetMailItems_S2C_Msg');
    stepFrame();
    expect(ask()).toBe(true);
  });

  it("allows repeating a request after a while even if the device's clock was set back by an hour", () => {
    latest().accept();
    net.send(1804, null, '', 150);
    vi.setSystemTime(Date.now() - 3_600_000);
    stepFrames(200);
    expect(net.send(1804, null, '', 150)).toBe(true);
  });
});

describe('receiving', () => {
  const heard: number[] = [];
  const hear = (message: NetData) => heard.push(message.data.interval);

  beforeEach(() => {
    heard.length = 0;
    latest().accept();
    net.regRecieveMSGRef(1005, 'LoginHeartbeat_S2C_Msg');
    net.register(1005, hear);
  });
  const beat = (interval: number) => latest().receive(1005, { interval }, 'LoginHeartbeat_S2C_Msg');

  it('handles messages at the end of the frame, or at once if more than sixteen are waiting', () => {
    for (let i = 1; i <= 16; i++) beat(i);
    expect(heard).toEqual([]);
    beat(17);
    expect(heard).toHaveLength(17);
    beat(18);
    stepFrame();
    expect(heard.at(-1)).toBe(18);
  });

  it('handles all waiting messages, even if a handler throws an error or adds another message', () => {
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    net.regOnce(
      1005,
      () => {
        net.route(1005, { interval: 99 });
        throw new Error('broken');
      },
      1,
    );
    beat(1);
    beat(2);
    stepFrame();
    expect(heard).toEqual([1, 2, 99]);
    expect(report).toHaveBeenCalledOnce();
  });

  it('drops a damaged message and continues', () => {
    latest().onmessage!({ data: new Uint8Array([0x08, 0xed, 0x07, 0x12, 9, 1]).buffer });
    beat(3);
    stepFrame();
    expect(heard).toEqual([3]);
  });
});

describe('a lost connection', () => {
  const givenUp = vi.fn();
  beforeEach(() => on(Events.RECONNECT_GIVEN_UP, givenUp));
  afterEach(() => off(Events.RECONNECT_GIVEN_UP, givenUp));

  it.each([
    ['closes', () => latest().onclose!()],
    ['fails', () => latest().onerror!()],
  ])('reports a lost connection once when the socket %s', (_, end) => {
    const closed = vi.fn();
    on(Events.SOCKET_CLOSED, closed);
    latest().accept();
    end();
    off(Events.SOCKET_CLOSED, closed);
    expect(closed).toHaveBeenCalledOnce();
  });

  it('tries to reconnect three seconds after the connection was lost', () => {
    latest().accept();
    latest().onclose!();
    stepFrames(2950);
    expect(FakeSocket.made).toHaveLength(1);
    stepFrames(150);
    expect(FakeSocket.made).toHaveLength(2);
  });

  it.each([
    ['the server refuses', () => latest().onerror?.()],
    ['the socket cannot even be made', () => {}],
  ])('stops trying to reconnect after nineteen attempts if %s', (name, refuse) => {
    givenUp.mockClear();
    let tries = 0;
    if (name.includes('made')) {
      net.close();
      vi.stubGlobal(
        'WebSocket',
        class {
          constructor() {
            tries++;
            throw new Error('insecure');
          }
        },
      );
      net.connect();
    }
    for (let i = 0; i < 30 && givenUp.mock.calls.length === 0; i++) {
      refuse();
      stepFrames(3200);
    }
    expect(givenUp).toHaveBeenCalledOnce();
    expect(tries || FakeSocket.made.length).toBe(20);
  });

  it.each([
    ['never opens', () => {}],
    ['never answers after it has opened', () => latest().accept()],
    [
      'leaves a heartbeat without an answer',
      () => {
        latest().accept();
        latest().receive(1005, {}, 'LoginHeartbeat_S2C_Msg');
        stepFrames(60_000);
        net.expectAnswer();
      },
    ],
  ])('detects a lost connection when the socket %s', (_, prepare) => {
    prepare();
    stepFrames(9000);
    expect(FakeSocket.made).toHaveLength(1);
    stepFrames(6000);
    expect(FakeSocket.made).toHaveLength(2);
  });

  it('does not assume a lost connection after the phone has slept', () => {
    latest().accept();
    stepFrame(8 * 3_600_000);
    stepFrames(5000);
    latest().receive(1005, {}, 'LoginHeartbeat_S2C_Msg');
    stepFrames(20_000);
    expect(FakeSocket.made).toHaveLength(1);
  });

  it('does not reconnect after the server has kicked the player', () => {
    latest().accept();
    net.isServerKickouted = true;
    latest().onclose!();
    stepFrames(10_000);
    expect(FakeSocket.made).toHaveLength(1);
  });
});
