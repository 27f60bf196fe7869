import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '#ui/Feature';
import { RedEnvelopeService } from './RedEnvelopeService';

export const envelopes: Feature = {
  services: { [ServiceId.RED_ENVELOPE]: RedEnvelopeService },
  screens: {
    [ScreenId.RED_ENVELOPE_ICON]: 'RedEnvelopeIconMediator',
    [ScreenId.RED_ENVELOPE]: 'RedEnvelopeMediator',
    [ScreenId.RED_ENVELOPE_OPENED]: 'RedEnvelopeOpenedMediator',
    [ScreenId.RED_ENVELOPE_SEND]: 'RedEnvelopeSendMediator',
  },
};
