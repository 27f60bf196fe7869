import type { Feature } from '#boot/Feature';
import { upperLayers } from '#framework/upperLayers';
import { LibsPanelTop } from './LibsPanelTop';

export const money: Feature = {
  firstConnection: () => {
    upperLayers.getPanelTop = LibsPanelTop.get;
  },
};
