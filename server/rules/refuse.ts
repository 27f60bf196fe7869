/** Ends a request with an error code, for which the client shows a text. */
export class RefusedRequest extends Error {
  constructor(
    readonly code: number,
    /** Further fields of the reply to the request. */
    readonly details: object = {},
  ) {
    super(`refused: ${code}`);
  }
}

/** Refuses the current request. Has to be called before anything has changed. */
export function refuse(code: number, details?: object): never {
  throw new RefusedRequest(code, details);
}

/** First field of every successful reply. */
export const ok = { code: { ok: true } } as const;
