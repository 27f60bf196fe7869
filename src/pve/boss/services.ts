import type { VipService } from '#events/vip/VipService';
import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { ChatService } from '#social/chat/ChatService';
import type { BossService } from './BossService';
import type { WorldBossService } from './WorldBossService';

export const getBossService = (): BossService | undefined =>
  facade.getProxySync<BossService>(ServiceId.BOSS);
export const getWorldBossService = (): WorldBossService | undefined =>
  facade.getProxySync<WorldBossService>(ServiceId.WORLD_BOSS);
export const getVipService = (): VipService | undefined =>
  facade.getProxySync<VipService>(ServiceId.VIP);
export const getChatService = (): ChatService | undefined =>
  facade.getProxySync<ChatService>(ServiceId.CHAT);
