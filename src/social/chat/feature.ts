import type { Feature } from '#boot/Feature';
import { ServiceId } from '#framework/core/ServiceId';
import { ChatService } from './ChatService';

export const chat: Feature = {
  services: { [ServiceId.CHAT]: ChatService },
};
