import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, expect } from 'vitest';
import { clock } from '#platform-framework/clock';
import { type InitOptions, PlatformFacade } from '#platform-framework/facade/PlatformFacade';
import { faults } from '#platform-framework/faults';
import { type ServiceName, settings } from '#platform-framework/settings';
import type { AccountRecord } from '#platform-framework/types';
import { PlatformEndpoints } from '#server/http/PlatformEndpoints';
import { NativeBridgeStub } from '#server/page/NativeBridgeStub';

interface Timer {
  at: number;
  period?: number;
  run(): void;
}

/** The operator's framework in a page of its own. Its requests are real; the test controls its time. */
class PlatformBed {
  readonly vq = new PlatformFacade();
  readonly bridge = new NativeBridgeStub('ann');
  /** Data that the page stores on the device. */
  readonly stored = new Map<string, string>();
  /** Errors that were caught. A test removes those that it expects. */
  readonly faults: unknown[] = [];
  private now = Date.UTC(2024, 2, 9, 12);
  private readonly timers = new Set<Timer>();
  private running = 0;
  private readonly send = globalThis.fetch;

  private constructor(
    readonly endpoints: PlatformEndpoints,
    private readonly server: Server,
  ) {
    const { port } = server.address() as AddressInfo;
    const origin = `http://127.0.0.1:${port}`;
    for (const name of Object.keys(settings.services) as ServiceName[]) {
      settings.services[name] = { official: origin, test: origin };
    }
    Object.assign(clock, {
      now: () => this.now,
      after: (ms: number, run: () => void) => this.addTimer({ at: this.now + ms, run }),
      every: (ms: number, run: () => void) => this.addTimer({ at: this.now + ms, period: ms, run }),
    });
    faults.report = (error) => this.faults.push(error);
    this.furnishPage();
  }

  static async open(): Promise<PlatformBed> {
    const endpoints = new PlatformEndpoints(
      {
        lastWorldIds: () => [],
        gameServers: () => [],
        placeOrder: () => undefined,
        confirmPayment: () => false,
      },
      true,
    );
    const server = createServer((request, response) => {
      if (!endpoints.handle(request, response)) response.writeHead(404).end();
    });
    await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
    return new PlatformBed(endpoints, server);
  }

  private furnishPage(): void {
    const { stored } = this;
    Object.assign(globalThis, {
      ExternalInterface: this.bridge,
      localStorage: {
        getItem: (key: string) => stored.get(key) ?? null,
        setItem: (key: string, value: string) => stored.set(key, value),
        removeItem: (key: string) => stored.delete(key),
      },
      fetch: async (url: string, options: RequestInit) => {
        this.running++;
        try {
          const response = await this.send(url, options);
          const { status, statusText } = response;
          return new Response(await response.text(), { status, statusText });
        } finally {
          this.running--;
        }
      },
    });
  }

  init(options: Partial<InitOptions> = {}): void {
    this.vq.init({ channelid: 7103, gameid: 1009, isoffical: true, ...options });
  }

  /** Logs in. Returns the account, or the reasons of the failure. */
  login(): Promise<AccountRecord | unknown[]> {
    return new Promise((resolve) => {
      this.vq.loginUser({ success: resolve, fail: (...reason) => resolve(reason) });
    });
  }

  /** Advances the time timer by timer, and waits for the requests that each one sends. */
  async pass(ms: number): Promise<void> {
    const end = this.now + ms;
    await this.settle();
    for (let timer = this.next(end); timer; timer = this.next(end)) {
      this.now = timer.at;
      if (timer.period) timer.at += timer.period;
      else this.timers.delete(timer);
      timer.run();
      await new Promise((turn) => setImmediate(turn));
      if (this.isBusy) await this.settle();
    }
    this.now = end;
  }

  /** Simulates a device that is switched off: the time advances without timers. */
  sleep(ms: number): void {
    this.now += ms;
    for (const timer of this.timers) timer.at += ms;
  }

  /** Waits until all requests have ended, except for those that are never answered. */
  async settle(): Promise<void> {
    for (let quietTurns = 0; quietTurns < 3; ) {
      await new Promise((turn) => setTimeout(turn));
      quietTurns = this.isBusy ? 0 : quietTurns + 1;
    }
  }

  async close(): Promise<void> {
    globalThis.fetch = this.send;
    this.server.closeAllConnections();
    await new Promise((closed) => this.server.close(closed));
  }

  private get isBusy(): boolean {
    return this.running > this.endpoints.silenced;
  }

  private next(end: number): Timer | undefined {
    const due = [...this.timers].filter((timer) => timer.at <= end);
    return due.sort((a, b) => a.at - b.at)[0];
  }

  private addTimer(timer: Timer): () => void {
    this.timers.add(timer);
    return () => this.timers.delete(timer);
  }
}

/** Test environment of the running test. Importing it creates a new one for each test. */
export let bed: PlatformBed;

beforeEach(async () => {
  bed = await PlatformBed.open();
});
afterEach(async () => {
  await bed.close();
  expect(bed.faults).toEqual([]);
});
