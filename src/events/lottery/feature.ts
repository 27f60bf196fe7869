import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { LotteryService } from './LotteryService';
import { LotteryTicketModel } from './LotteryTicketModel';

export const lottery: Feature = {
  services: { [ServiceId.LOTTERY]: LotteryService },
  screens: { [ScreenId.LOTTERY_TICKET]: 'LotteryTicketMediator' },
  firstConnection: () =>
    eventData.set(ScreenId.LOTTERY_TICKET, () => singleton(LotteryTicketModel).groups.length > 0),
};
