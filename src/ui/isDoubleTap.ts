import { RequestLimit } from '#framework/net/RequestLimit';

/**
 * For buttons that what they do turns into something else under the finger: the next thing to claim, a button that takes
 * off what has just been put on, or one that leads away. To be asked at each tap.
 */
export const isDoubleTap = (): boolean => !RequestLimit.check('doubleTap');
