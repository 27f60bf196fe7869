import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { ChatProxy } from './ChatProxy';
import { ChatService } from './ChatService';

export const chat: Feature = {
  services: { [ServiceId.CHAT]: ChatService },
  screens: { [ScreenId.CHAT]: 'ChatMediator' },
  badges: { [Badge.CHAT_MESSAGE]: () => singleton(ChatProxy).updateSteak() },
};
