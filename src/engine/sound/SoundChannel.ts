/**
 * Seconds of additional music at each end of a file. Decoders add or remove a little there, so the loop runs between
 * these parts. Its length is a whole number of seconds.
 */
export const TRACK_LEAD = 0.1;

/** A playing track, or one that waits for the player's first touch. */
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

  /** Volume from 0 to 1. */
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
