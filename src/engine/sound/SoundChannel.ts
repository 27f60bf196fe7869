/**
 * Seconds of additional music at each end of a file. Decoders add or remove a little there, so only the music between
 * these two ends is repeated. It lasts a whole number of seconds.
 */
export const TRACK_LEAD = 0.1;
/** Bit rate of the music files. */
export const TRACK_KILOBITS = 64;
/** Sample rate of the music files, in hertz. */
export const TRACK_SAMPLE_RATE = 24_000;

/** An MP3 file consists of frames of 576 samples, and can be cut between them. */
const FRAME_SECONDS = 576 / TRACK_SAMPLE_RATE;
const BYTES_PER_SECOND = (1000 * TRACK_KILOBITS) / 8;
const FRAME_BYTES = (576 * BYTES_PER_SECOND) / TRACK_SAMPLE_RATE;
/** Number of MP3 frames to decode before the first one that is needed, because decoders get the first three wrong. */
const LEAD_FRAMES = 4;
/**
 * Seconds of music that are decoded at a time. A whole track would take 19 MB, and block the page while the browser
 * copies it.
 */
const PIECE_SECONDS = 5;

/** A playing track, or one that waits for the player's first touch. It is decoded piece by piece. */
export class SoundChannel {
  private readonly gain: GainNode;
  private readonly sources = new Set<AudioBufferSourceNode>();
  private readonly trackSeconds: number;
  /** Position of the next piece of music in the track, in seconds. */
  private position = 0;
  /** Time at which the last scheduled piece of music ends, by the clock of the audio context. */
  private end = 0;
  private isStopped = false;

  constructor(
    private readonly context: AudioContext,
    private readonly file: ArrayBuffer,
  ) {
    this.trackSeconds = Math.floor(file.byteLength / BYTES_PER_SECOND);
    this.gain = context.createGain();
    this.gain.connect(context.destination);
    // Schedule two pieces of music at the start. Whenever one ends, another is added, so there are always two.
    this.addPiece().then(() => this.addPiece());
  }

  /** Volume from 0 to 1. */
  get volume(): number {
    return this.gain.gain.value;
  }
  set volume(value: number) {
    this.gain.gain.value = value;
  }

  stop(): void {
    this.isStopped = true;
    for (const source of this.sources) source.stop();
    this.gain.disconnect();
  }

  private async addPiece(): Promise<void> {
    const seconds = Math.min(PIECE_SECONDS, this.trackSeconds - this.position);
    const start = TRACK_LEAD + this.position;
    const firstFrame = Math.max(0, Math.floor(start / FRAME_SECONDS) - LEAD_FRAMES);
    const endFrame = Math.ceil((start + seconds) / FRAME_SECONDS) + 1;
    this.position = (this.position + seconds) % this.trackSeconds;
    const piece = await this.context.decodeAudioData(
      this.file.slice(firstFrame * FRAME_BYTES, endFrame * FRAME_BYTES),
    );
    if (!this.isStopped) this.schedule(piece, start - firstFrame * FRAME_SECONDS, seconds);
  }

  private schedule(piece: AudioBuffer, offset: number, seconds: number): void {
    const { context, sources } = this;
    const source = context.createBufferSource();
    source.buffer = piece;
    source.connect(this.gain);
    source.onended = () => {
      sources.delete(source);
      if (!this.isStopped) this.addPiece();
    };
    sources.add(source);
    this.end = Math.max(this.end, context.currentTime);
    source.start(this.end, offset, seconds);
    this.end += seconds;
  }
}
