import { upperLayers } from '#framework/upperLayers';
import type { Feature } from '#ui/Feature';
import { LibsPanelTop } from './LibsPanelTop';

export const money: Feature = {
  firstConnection: () => {
    upperLayers.getPanelTop = LibsPanelTop.get;
  },
};
