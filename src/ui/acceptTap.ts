import { RequestLimit } from '#framework/net/RequestLimit';

/**
 * For buttons that what they do turns into something else under the finger: one that takes off what has just been put on,
 * that pays for the next step, or that leads away. Each tap claims the moment after it for itself, on all of them; a second
 * tap in that time gets `false` and has to do nothing. What must only not be asked twice, a service asks with `ask`.
 */
export const acceptTap = (): boolean => RequestLimit.check('tap');
