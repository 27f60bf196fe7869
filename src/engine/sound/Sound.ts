import { SoundChannel, TRACK_SAMPLE_RATE } from './SoundChannel';

let context: AudioContext | undefined;

/**
 * Returns the audio context, which is created on first use. Browsers play nothing until the player has touched the
 * page. Music that was started earlier begins then.
 */
function audio(): AudioContext {
  if (!context) {
    const made = new AudioContext({ sampleRate: TRACK_SAMPLE_RATE });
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
  /** Throws in browsers without Web Audio, where the track then counts as missing. */
  private readonly context = audio();

  constructor(private readonly file: ArrayBuffer) {}

  /** Plays the track from the start, in a loop. */
  play(): SoundChannel {
    return new SoundChannel(this.context, this.file);
  }
}
