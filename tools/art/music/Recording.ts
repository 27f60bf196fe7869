import { createMp3Encoder } from 'wasm-media-encoders';

export const SAMPLE_RATE = 32000;
const KILOBITS = 64;
/** An MP3 holds whole frames only: so many samples in so many bytes. */
const FRAME = 1152;
const FRAME_BYTES = (FRAME * KILOBITS * 1000) / SAMPLE_RATE / 8;
/** What the encoder hears of the rounds before and after, and the frames at the beginning that are left out again. */
const RUN_UP = 4 * FRAME;
const LEFT_OUT = 2;

/** A stereo recording that instruments play into. It goes round: what rings on after its end is heard at its beginning. */
export class Recording {
  private readonly sides: [left: Float32Array, right: Float32Array];

  constructor(seconds: number) {
    const length = Math.round((seconds * SAMPLE_RATE) / FRAME) * FRAME;
    this.sides = [new Float32Array(length), new Float32Array(length)];
  }

  /** Adds a sound that begins at a time in seconds; `place` is 0 on the far left and 1 on the far right. */
  add(sound: Float32Array, at: number, volume: number, place = 0.5): void {
    const start = Math.round(at * SAMPLE_RATE);
    for (const [side, samples] of this.sides.entries()) {
      const share = volume * (side === 0 ? 1 - place : place);
      for (const [index, sample] of sound.entries()) {
        samples[(start + index) % samples.length]! += sample * share;
      }
    }
  }

  /** Repeats every sound after some seconds, and that again, always softer and on the other side. */
  echo(delay: number, share: number): void {
    const distance = Math.round(delay * SAMPLE_RATE);
    const [left, right] = this.sides;
    for (let index = 0; index < left.length; index++) {
      const source = (index - distance + left.length) % left.length;
      const before = left[source]!;
      left[index]! += right[source]! * share;
      right[index]! += before * share;
    }
  }

  /**
   * Encoders put silence before a track, which would be a gap in each round. So this one hears more than a round, and
   * exactly one is kept: from the last tones that ring out, a moment before the first beat.
   */
  async toMp3(): Promise<Uint8Array> {
    this.level();
    const encoder = await createMp3Encoder();
    encoder.configure({ sampleRate: SAMPLE_RATE, channels: 2, bitrate: KILOBITS });
    const [left, right] = this.sides.map(withRunUp) as [Float32Array, Float32Array];
    // The encoder hands out the same memory twice.
    const track = Buffer.concat([Buffer.from(encoder.encode([left, right])), encoder.finalize()]);
    const frames = this.sides[0].length / FRAME;
    return track.subarray(LEFT_OUT * FRAME_BYTES, (LEFT_OUT + frames) * FRAME_BYTES);
  }

  private level(): void {
    const loudest = this.sides.reduce(
      (peak, samples) => samples.reduce((top, sample) => Math.max(top, Math.abs(sample)), peak),
      0,
    );
    for (const samples of this.sides) {
      for (let index = 0; index < samples.length; index++) samples[index]! *= 0.8 / loudest;
    }
  }
}

function withRunUp(round: Float32Array): Float32Array {
  const { length } = round;
  const run = new Float32Array(length + 2 * RUN_UP);
  run.set(round.subarray(length - RUN_UP));
  run.set(round, RUN_UP);
  run.set(round.subarray(0, RUN_UP), RUN_UP + length);
  return run;
}
