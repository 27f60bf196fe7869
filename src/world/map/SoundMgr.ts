import { resources } from '#engine/files/resources';
import type { Sound } from '#engine/sound/Sound';
import type { SoundChannel } from '#engine/sound/SoundChannel';
import { Global } from '#framework/clock/Global';
import { upperLayers } from '#framework/upperLayers';

const TRACK = 'bgMusic01';

/** The background music. It plays while the player's settings say so. */
export class SoundMgr {
  private static bgMusic: Sound | undefined;
  private static bgMusicChannel: SoundChannel | undefined;
  private static volume = 1;

  /** Loads the music first if need be; the player may turn it off meanwhile. */
  static playBgMusic(): void {
    if (!upperLayers.bgMusicSwitch()) {
      SoundMgr.stopBgMusic();
      return;
    }
    SoundMgr.bgMusic = resources.getRes<Sound>(TRACK);
    if (SoundMgr.bgMusic) SoundMgr.restartBgMusic();
    else resources.getResAsync<Sound>(TRACK, SoundMgr.arrived);
  }

  /** A phone in a pocket stays silent. Whoever comes back to the game hears the music then. */
  private static arrived(music: Sound | undefined): void {
    if (music && !(Global.isMobile() && Global.isBackgrounder())) SoundMgr.playBgMusic();
  }

  /** Plays from the beginning. */
  static restartBgMusic(): void {
    if (!SoundMgr.bgMusic) {
      SoundMgr.playBgMusic();
      return;
    }
    SoundMgr.stopBgMusic();
    SoundMgr.bgMusicChannel = SoundMgr.bgMusic.play();
    SoundMgr.bgMusicChannel.volume = SoundMgr.volume;
  }

  static stopBgMusic(): void {
    SoundMgr.bgMusicChannel?.stop();
    SoundMgr.bgMusicChannel = undefined;
  }

  /** From 0 to 100. It holds for all later music, too. */
  static changeBgVolume(volume: number): void {
    SoundMgr.volume = volume / 100;
    if (SoundMgr.bgMusicChannel) SoundMgr.bgMusicChannel.volume = SoundMgr.volume;
  }
}
