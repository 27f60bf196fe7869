/** Received bytes that are no record of the expected type. */
export class DecodeError extends Error {
  override name = 'DecodeError';
}
