import { RequestLimit } from '#framework/net/RequestLimit';

/**
 * Returns false for the second tap of a double tap. Used by buttons after whose tap another button is in the same
 * place, which the second tap would hit by mistake. All these buttons share one short pause after each tap. Repeated
 * requests to the server are prevented by `ask` instead.
 */
export const acceptTap = (): boolean => RequestLimit.check('tap');
