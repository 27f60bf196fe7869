import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { CheckerBoardProxy } from './CheckerBoardProxy';
import { CheckerBoardService } from './CheckerBoardService';

const board = () => singleton(CheckerBoardProxy);

export const diceBoard: Feature = {
  services: { [ServiceId.CHECKER_BOARD]: CheckerBoardService },
  screens: { [ScreenId.CHECKER_BOARD]: 'CheckerBoardMediator' },
  badges: { [Badge.CHECKER_BOARD]: () => board().updateSteak() },
  firstConnection: () => eventData.set(ScreenId.CHECKER_BOARD, () => board().endTime > 0),
};
