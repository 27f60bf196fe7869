import { ServiceId } from '#framework/core/ServiceId';
import { upperLayers } from '#framework/upperLayers';
import type { Feature } from '#ui/Feature';
import { SoundMgr } from '#world/map/SoundMgr';
import { SaveService } from './SaveService';
import { Setting } from './Setting';

export const settings: Feature = {
  services: { [ServiceId.SAVE]: SaveService },
  firstConnection: () => {
    upperLayers.bgMusicSwitch = () => Setting.bgMusicSwitch;
    upperLayers.startBackgroundMusic = SoundMgr.restartBgMusic;
    upperLayers.stopBackgroundMusic = SoundMgr.stopBgMusic;
  },
};
