/**
 * A track is so many whole seconds long, and begins anew after them. Decoders add or swallow a little at both ends, so
 * the file has these seconds more of the same music at each, and the round lies between them.
 */
export const TRACK_LEAD = 0.1;

/** A track that is playing, or waits for the player's first touch to do so. */
export class SoundChannel {
  private readonly gain: GainNode;
  private readonly source: AudioBufferSourceNode;

  constructor(context: AudioContext, track: AudioBuffer) {
    this.gain = context.createGain();
    this.gain.connect(context.destination);
    this.source = context.createBufferSource();
    this.source.buffer = track;
    this.source.loop = true;
    this.source.loopStart = TRACK_LEAD;
    this.source.loopEnd = TRACK_LEAD + Math.floor(track.duration);
    this.source.connect(this.gain);
    this.source.start(0, TRACK_LEAD);
  }

  /** From 0 to 1. */
  get volume(): number {
    return this.gain.gain.value;
  }
  set volume(value: number) {
    this.gain.gain.value = value;
  }

  stop(): void {
    this.source.stop();
    this.gain.disconnect();
  }
}
