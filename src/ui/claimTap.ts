import { RequestLimit } from '#framework/net/RequestLimit';

/**
 * For buttons that what they do turns into something else under the finger: the next thing to claim, a button that takes
 * off what has just been put on, or one that leads away. Each tap claims the moment after it for itself, on all of them;
 * a second tap in that time gets `false` and has to do nothing.
 */
export const claimTap = (): boolean => RequestLimit.check('tap');
