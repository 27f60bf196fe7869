import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { TreasureModel } from './TreasureModel';

/** Players take fragments of runes from each other. The service of the runes sends and receives the messages. */
export const capture: Feature = {
  screens: {
    [ScreenId.TREASURE_TARGET]: 'TreasureTargetMediator',
    [ScreenId.TREASURE_RESULT]: 'TreasureResultMediator',
    [ScreenId.NO_FIGHT]: 'NoFightMediator',
  },
  badges: { [Badge.RUNE_CAPTURE]: () => singleton(TreasureModel).updateSteak() },
};
