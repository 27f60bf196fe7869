import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '#ui/Feature';
import { ChatService } from './ChatService';

export const chat: Feature = {
  services: { [ServiceId.CHAT]: ChatService },
};
