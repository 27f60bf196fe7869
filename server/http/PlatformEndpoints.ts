import type { IncomingMessage, ServerResponse } from 'node:http';
import { faults } from '#engine/faults';
import { isFromHere } from './isFromHere';
import { answerTo, type GameWorld, type PlatformRequest } from './platformAnswers';

/** Simulated fault: 'silence' never answers, 'cut' closes the connection, and a number is an HTTP status. */
export type Trouble = 'silence' | 'cut' | number;

/** Maximum size of a request body in bytes. */
const MAX_BODY_BYTES = 1024 * 1024;

interface Disturbance {
  action: RegExp;
  trouble: Trouble;
  times: number;
}

/** A statistics report. `kind` joins its two class numbers, such as "11/31" for a click. */
export interface ReceivedReport {
  kind: string;
  query: URLSearchParams;
  body: Record<string, any>;
}

/** Local versions of the operator's services and of the server list, all on one origin. */
export class PlatformEndpoints {
  /** Actions of all requests, for tests. */
  readonly attempts: string[] = [];
  /** Requests answered without a simulated fault, for tests. */
  readonly served: PlatformRequest[] = [];
  /** Number of requests that were left without an answer. */
  silenced = 0;
  private disturbances: Disturbance[] = [];
  private replies: { action: RegExp; text: string }[] = [];

  /** `remembers` keeps all requests, for tests. */
  constructor(
    private readonly world: GameWorld,
    private readonly remembers = false,
  ) {}

  /** Answers requests to the platform's services. Returns false for all other requests. */
  readonly handle = (request: IncomingMessage, response: ServerResponse): boolean => {
    const { url = '', headers } = request;
    const base = `http://${headers.host ?? 'localhost'}`;
    if (!URL.canParse(url, base)) return false;
    const address = new URL(url, base);
    const { pathname, searchParams: query, hostname: host } = address;
    if (!/^\/(webapp\/index\.php$|vdkogate\/common\/login\.aspx$|api\/)/.test(pathname)) {
      return false;
    }
    if (!isFromHere(request)) {
      response.writeHead(403).end();
      return true;
    }
    const action = query.has('c') ? `${query.get('c')}.${query.get('a')}` : pathname;
    this.answer({ action, host, query }, request, response).catch((error) => {
      // A page that was closed during its request is not an error.
      if (!request.errored) faults.report(error);
      response.destroy();
    });
    return true;
  };

  get reports(): ReceivedReport[] {
    return this.servedTo('GameLog.reportLog').map(({ query, body }) => ({
      kind: `${query.get('logclass1')}/${query.get('logclass2')}`,
      query,
      body: JSON.parse(body),
    }));
  }

  servedTo(action: string): PlatformRequest[] {
    return this.served.filter((request) => request.action === action);
  }

  /** Makes requests of matching actions fail: the next `times`, or all until `recover`. */
  disturb(action: RegExp, trouble: Trouble, times = Number.POSITIVE_INFINITY): void {
    this.disturbances.push({ action, trouble, times });
  }

  /** Answers matching actions with a fixed text until `recover`. */
  reply(action: RegExp, answer: string | object): void {
    const reply = typeof answer === 'string' ? answer : JSON.stringify(answer);
    this.replies.unshift({ action, text: reply });
  }

  recover(): void {
    this.disturbances = [];
    this.replies = [];
  }

  private async answer(
    known: Omit<PlatformRequest, 'body'>,
    incoming: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    const { action } = known;
    const body = await readBody(incoming);
    if (body === undefined) {
      response.writeHead(413, { connection: 'close' }).end();
      return;
    }
    const request = { ...known, body };
    if (this.remembers) this.attempts.push(action);
    const trouble = this.nextTrouble(action);
    if (trouble === 'silence') this.silenced++;
    else if (trouble === 'cut') response.destroy();
    else if (trouble) response.writeHead(trouble).end();
    else this.serve(request, response);
  }

  private serve(request: PlatformRequest, response: ServerResponse): void {
    if (this.remembers) this.served.push(request);
    const fixed = this.replies.find((reply) => reply.action.test(request.action));
    response.writeHead(200, { 'content-type': 'application/json;charset=UTF-8' });
    response.end(fixed?.text ?? JSON.stringify(answerTo(request, this.world)));
  }

  private nextTrouble(action: string): Trouble | undefined {
    const disturbance = this.disturbances.find(
      (known) => known.times > 0 && known.action.test(action),
    );
    if (disturbance) disturbance.times--;
    return disturbance?.trouble;
  }
}

/** Returns undefined if the body is too long, without reading the rest. */
async function readBody(request: IncomingMessage): Promise<string | undefined> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request.iterator({ destroyOnReturn: false })) {
    size += chunk.length;
    if (size > MAX_BODY_BYTES) return undefined;
    chunks.push(chunk);
  }
  return Buffer.concat(chunks).toString();
}
