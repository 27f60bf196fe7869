import { clamp } from '#framework/values/numbers';
import { SoundMgr } from '#world/map/SoundMgr';

let musicIsOn = false;
let musicVolume = 100;

/** Music settings of this session. Settings for fights are in `fightSettings`. */
export const Setting = {
  get bgMusicSwitch(): boolean {
    return musicIsOn;
  },
  /** Switches the music on or off at once. */
  set bgMusicSwitch(isOn: boolean) {
    if (isOn === musicIsOn) return;
    musicIsOn = isOn;
    if (isOn) SoundMgr.restartBgMusic();
    else SoundMgr.stopBgMusic();
  },

  get bgMusicVolume(): number {
    return musicVolume;
  },
  /** Volume of the music, from 0 to 100. */
  set bgMusicVolume(volume: number) {
    musicVolume = clamp(Math.round(volume), 0, 100);
    SoundMgr.changeBgVolume(musicVolume);
  },
};
