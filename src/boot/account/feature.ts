import { Core } from '#framework/core/Core';
import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '../Feature';
import { AccountService } from './AccountService';

export const account: Feature = {
  services: { [ServiceId.ACCOUNT]: AccountService },
  leftServer: () => Core.hero?.onRecycle(),
};
