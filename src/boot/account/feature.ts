import { Core } from '#framework/core/Core';
import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '#ui/Feature';
import { AccountService } from './AccountService';

export const account: Feature = {
  services: { [ServiceId.ACCOUNT]: AccountService },
  leftServer: () => Core.hero?.onRecycle(),
};
