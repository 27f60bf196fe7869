import { SoundMgr } from '#world/map/SoundMgr';

let musicIsOn = false;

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
};
