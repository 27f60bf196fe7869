import { Core } from '#framework/core/Core';
import type { Feature } from '../Feature';
import { ACCOUNT } from '../ids';
import { AccountService } from './AccountService';

export const account: Feature = {
  services: { [ACCOUNT]: AccountService },
  leftServer: () => Core.hero?.onRecycle(),
};
