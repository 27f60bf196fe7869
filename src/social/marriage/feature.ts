import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { MarriageProxy } from './MarriageProxy';
import { MarriageService } from './MarriageService';

export const marriage: Feature = {
  services: { [ServiceId.MARRIAGE]: MarriageService },
  screens: {
    [ScreenId.MARRIAGE]: 'MarriageMediator',
    [ScreenId.MARRIAGE_PROPOSAL]: 'MarriageProposalMediator',
    [ScreenId.MARRIAGE_SEEKING]: 'MarriageSeekingMediator',
    [ScreenId.MARRIAGE_DIVORCE]: 'MarriageDivorceMediator',
    [ScreenId.MARRIAGE_HOUSE_SKILL]: 'MarriageHouseSkillMediator',
    [ScreenId.MARRIAGE_TASK]: 'MarriageTaskMediator',
    [ScreenId.MARRIAGE_HOUSE]: 'MarriageHouseMediator',
    [ScreenId.MARRIAGE_FUBEN]: 'MarriageFubenMediator',
    [ScreenId.MARRIAGE_MATCH]: 'MarriageMatchMediator',
  },
  badges: {
    [Badge.MARRIAGE_INTIMACY]: () => singleton(MarriageProxy).getMarriageIntimacySteak(),
    [Badge.MARRIAGE_HOUSE]: () => singleton(MarriageProxy).getMarriageHouseSteak(),
    [Badge.MARRIAGE_TASK]: () => singleton(MarriageProxy).getMarriageTaskSteak(),
    [Badge.MARRIAGE_FUBEN]: () => singleton(MarriageProxy).getMarriageFubenSteak(),
  },
};
