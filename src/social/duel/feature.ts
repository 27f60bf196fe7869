import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { DuelModel } from './DuelModel';
import { KuafuPkService } from './KuafuPkService';

export const duel: Feature = {
  services: { [ServiceId.KUAFU_PK]: KuafuPkService },
  screens: {
    [ScreenId.KUAFU_PK_MATCHING]: 'KuafuPkMatchingMediator',
    [ScreenId.KUAFU_PK_RESULT]: 'KuafuPkResultMediator',
    [ScreenId.KUAFU_PK_REWARD]: 'KuafuPkRewardMediator',
    [ScreenId.KUAFU_PK_DAY_REWARD]: 'KuafuPkDayRewardMediator',
  },
  badges: { [Badge.KUAFU_PK]: () => singleton(DuelModel).getKuafupkSteak() },
};
