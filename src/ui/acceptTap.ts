import { RequestLimit } from '#framework/net/RequestLimit';

/**
 * Returns false for the second tap of a double tap. Used by buttons whose tap puts another button in the same place:
 * the second tap would hit that one by mistake. All these buttons share one short pause after each tap. It does not
 * protect the server from repeated requests; `Service.ask` does.
 */
export const acceptTap = (): boolean => RequestLimit.check('tap');
