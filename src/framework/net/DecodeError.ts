/** Thrown for received bytes that don't contain a record of the expected type. */
export class DecodeError extends Error {
  override name = 'DecodeError';
}
