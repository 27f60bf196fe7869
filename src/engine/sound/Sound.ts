import { SoundChannel } from './SoundChannel';

/** Sample rate of the music files in hertz. The device's own rate would double the memory of a decoded track. */
const SAMPLE_RATE = 24_000;

let context: AudioContext | undefined;

/**
 * Creates the audio context. Browsers play nothing until the player has touched the page; earlier requests start then.
 */
function audio(): AudioContext {
  if (!context) {
    const made = new AudioContext({ sampleRate: SAMPLE_RATE });
    const wake = () => {
      if (made.state !== 'running') made.resume().catch(() => {});
    };
    // The listeners stay, because a phone also mutes the page when a call comes in.
    for (const type of ['pointerup', 'keydown']) document.addEventListener(type, wake, true);
    context = made;
  }
  return context;
}

/** A loaded music track. */
export class Sound {
  static async decode(file: ArrayBuffer): Promise<Sound> {
    return new Sound(await audio().decodeAudioData(file));
  }

  constructor(private readonly track: AudioBuffer) {}

  /** Plays the track from the start, in a loop. */
  play(): SoundChannel {
    return new SoundChannel(audio(), this.track);
  }
}
