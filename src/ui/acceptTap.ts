import { RequestLimit } from '#framework/net/RequestLimit';

/**
 * Returns false for the second tap of a double tap. For buttons whose action puts another one in their place: one that
 * takes off what was just put on, that pays for the next step, or that leads away. All these buttons share one short
 * pause after each tap. Repeated requests to the server are prevented by `ask` instead.
 */
export const acceptTap = (): boolean => RequestLimit.check('tap');
