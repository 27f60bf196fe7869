import { upperLayers } from '#framework/upperLayers';
import type { Feature } from '#ui/Feature';
import { BadgeIcon } from './BadgeIcon';
import { badgeManage } from './BadgeManage';

export const badges: Feature = {
  firstConnection: () => {
    upperLayers.createBadgeIcon = (ids) => new BadgeIcon(ids);
    badgeManage.init();
  },
};
