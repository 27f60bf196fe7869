import type { AddressInfo } from 'node:net';
import { createServer, connect as openSocket, type Server, type Socket } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';

/** Faults of a connection: it is refused, cut in the middle, delayed, or never answered. */
export type Harm = 'refuse' | 'cut' | 'delay' | 'silence';

export interface Weakness {
  /** Limit of all connections together, for each direction. */
  bytesPerSecond?: number;
  /** Milliseconds from a request to its answer. */
  roundTripMs?: number;
  /** Returns the fault for a connection, depending on the first line of its request. */
  harm?(request: string): Harm | undefined;
}

const PACKET = 1460;
const DELAY_MS = 3000;
/** Bytes after which a connection is cut: enough for the head of an answer, but less than most files. */
const CUT_AFTER = 800;

/** A proxy between a page and its servers that is as slow and unreliable as the connection of a phone. */
export class WeakLine {
  private readonly servers: Server[] = [];
  /** For each direction, the time at which all data received so far will have been forwarded. */
  private readonly free = { up: 0, down: 0 };

  constructor(private readonly weakness: Weakness) {}

  /** Opens a port that forwards all data to the port of a server. Returns its number. */
  async to(port: number, host = 'localhost'): Promise<number> {
    const server = createServer((near) => {
      near.on('error', () => {});
      near.once('data', (first) => {
        near.pause();
        near.unshift(first);
        this.carry(near, port, host, String(first).split('\r\n')[0]!);
      });
    });
    this.servers.push(server);
    await new Promise<void>((listening) => server.listen(0, listening));
    return (server.address() as AddressInfo).port;
  }

  close(): void {
    for (const server of this.servers) server.close();
  }

  private async carry(near: Socket, port: number, host: string, request: string): Promise<void> {
    const harm = this.weakness.harm?.(request);
    if (harm === 'refuse') near.destroy();
    if (harm === 'refuse' || harm === 'silence') return;
    if (harm === 'delay') await sleep(DELAY_MS);
    const far = openSocket(port, host);
    far.on('error', () => near.destroy());
    near.on('close', () => far.destroy());
    this.pass(near, far, 'up');
    this.pass(far, near, 'down', harm === 'cut' ? CUT_AFTER : undefined);
  }

  /** Forwards packets. Those of all connections take turns. */
  private async pass(
    from: Socket,
    to: Socket,
    way: 'up' | 'down',
    most = Number.POSITIVE_INFINITY,
  ) {
    const { bytesPerSecond, roundTripMs = 0 } = this.weakness;
    const later = (act: () => void) => (roundTripMs ? setTimeout(act, roundTripMs / 2) : act());
    let passed = 0;
    try {
      for await (const piece of from as AsyncIterable<Buffer>) {
        for (let start = 0; start < piece.length; start += PACKET) {
          const packet = piece.subarray(start, start + PACKET);
          if (bytesPerSecond) await this.turn(way, (packet.length / bytesPerSecond) * 1000);
          passed += packet.length;
          later(() => to.write(packet));
          if (passed > most) return void later(() => to.destroy());
        }
      }
      later(() => to.end());
    } catch {
      to.destroy();
    }
  }

  private async turn(way: 'up' | 'down', duration: number): Promise<void> {
    this.free[way] = Math.max(this.free[way], performance.now()) + duration;
    await sleep(this.free[way] - performance.now());
  }
}
