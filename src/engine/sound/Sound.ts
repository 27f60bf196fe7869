import { SoundChannel } from './SoundChannel';

/** Sample rate of the music files, in hertz. The device's own rate would double the memory of a decoded track. */
const SAMPLE_RATE = 24_000;

let context: AudioContext | undefined;

/** Browsers keep quiet until the player has touched the page; what was asked for before starts then. */
function audio(): AudioContext {
  if (!context) {
    const made = new AudioContext({ sampleRate: SAMPLE_RATE });
    const wake = () => {
      if (made.state !== 'running') made.resume().catch(() => {});
    };
    // Phones also silence the page when a call comes in, so this never ends.
    for (const type of ['pointerup', 'keydown']) document.addEventListener(type, wake, true);
    context = made;
  }
  return context;
}

/** A loaded track. */
export class Sound {
  static async decode(file: ArrayBuffer): Promise<Sound> {
    return new Sound(await audio().decodeAudioData(file));
  }

  constructor(private readonly track: AudioBuffer) {}

  /** From the beginning, round and round. */
  play(): SoundChannel {
    return new SoundChannel(audio(), this.track);
  }
}
