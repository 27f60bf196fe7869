import { resources } from '#engine/files/resources';
import type { Sound } from '#engine/sound/Sound';
import type { SoundChannel } from '#engine/sound/SoundChannel';
import { Global } from '#framework/clock/Global';
import { upperLayers } from '#framework/upperLayers';

const TRACK = 'bgMusic01';

/** The background music, which plays if the player's settings allow it */
export class SoundMgr {
  private static bgMusic: Sound | undefined;
  private static bgMusicChannel: SoundChannel | undefined;
  private static volume = 1;

  /** Plays the music, if it is turned on. If the track has to load first, the player may turn it off meanwhile. */
  static playBgMusic(): void {
    if (!upperLayers.bgMusicSwitch()) {
      SoundMgr.stopBgMusic();
      return;
    }
    SoundMgr.bgMusic = resources.getRes<Sound>(TRACK);
    if (SoundMgr.bgMusic) SoundMgr.restartBgMusic();
    else resources.getResAsync<Sound>(TRACK, SoundMgr.arrived);
  }

  /** Plays the loaded music, unless the game is in the background of a phone. It starts when the player returns. */
  private static arrived(music: Sound | undefined): void {
    if (music && !(Global.isMobile() && Global.isBackgrounder())) SoundMgr.playBgMusic();
  }

  /** Plays the music from the beginning. */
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

  /** Sets the volume from 0 to 100, for all later music as well. */
  static changeBgVolume(volume: number): void {
    SoundMgr.volume = volume / 100;
    if (SoundMgr.bgMusicChannel) SoundMgr.bgMusicChannel.volume = SoundMgr.volume;
  }
}
