import type { Feature } from '#boot/Feature';
import { ServiceId } from '#framework/core/ServiceId';
import { GodBookService } from './GodBookService';

export const godbook: Feature = {
  services: { [ServiceId.GOD_BOOK]: GodBookService },
};
