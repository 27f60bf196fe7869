import { clamp } from '#framework/values/numbers';
import { SoundMgr } from '#world/map/SoundMgr';

let musicIsOn = false;
let musicVolume = 100;

/** What the player has switched on and off for this run. The switches of fights are `fightSettings`. */
export const Setting = {
  get bgMusicSwitch(): boolean {
    return musicIsOn;
  },
  /** Acts at once. */
  set bgMusicSwitch(isOn: boolean) {
    if (isOn === musicIsOn) return;
    musicIsOn = isOn;
    if (isOn) SoundMgr.restartBgMusic();
    else SoundMgr.stopBgMusic();
  },

  get bgMusicVolume(): number {
    return musicVolume;
  },
  /** From 0 to 100. */
  set bgMusicVolume(volume: number) {
    musicVolume = clamp(Math.round(volume), 0, 100);
    SoundMgr.changeBgVolume(musicVolume);
  },
};
