/** Ends a request: the client is told the code, and shows its text. */
export class RefusedRequest extends Error {
  constructor(
    readonly code: number,
    /** What else the reply says. */
    readonly details: object = {},
  ) {
    super(`refused: ${code}`);
  }
}

/** To be called before anything has changed. */
export function refuse(code: number, details?: object): never {
  throw new RefusedRequest(code, details);
}

/** What most replies begin with when all is well. */
export const ok = { code: { ok: true } } as const;
