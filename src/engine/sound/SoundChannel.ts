/** A track that is playing, or waits for the player's first touch to do so. */
export class SoundChannel {
  private readonly gain: GainNode;
  private readonly source: AudioBufferSourceNode;

  constructor(context: AudioContext, track: AudioBuffer, from: number, loops: number) {
    this.gain = context.createGain();
    this.gain.connect(context.destination);
    this.source = context.createBufferSource();
    this.source.buffer = track;
    this.source.loop = true;
    this.source.connect(this.gain);
    this.source.start(0, from);
    if (loops < Number.POSITIVE_INFINITY) {
      this.source.stop(context.currentTime + track.duration * loops - from);
    }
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
