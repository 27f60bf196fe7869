import type { EventDispatcher } from '#engine/EventDispatcher';

/** A running request that dispatches "complete" or "ioError" at its end. */
export interface ResourceRequest<T> extends EventDispatcher {
  readonly data?: T;
  readonly response?: T;
}

export class ResourceError extends Error {
  readonly code = 1001;

  constructor(readonly url: string) {
    super(`cannot load ${url}`);
  }
}

/** Returns a promise for the result of a request. */
export function promisify<T>(request: ResourceRequest<T>, resource: { url: string }): Promise<T> {
  return new Promise((resolve, reject) => {
    request.once('complete', () => resolve((request.data ?? request.response) as T));
    request.once('ioError', () => reject(new ResourceError(resource.url)));
  });
}
