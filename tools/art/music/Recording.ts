import { createMp3Encoder } from 'wasm-media-encoders';

export const SAMPLE_RATE = 32000;

/** A stereo recording that instruments play into. It goes round: what rings on after its end is heard at its beginning. */
export class Recording {
  private readonly sides: [left: Float32Array, right: Float32Array];

  constructor(seconds: number) {
    const length = Math.round(seconds * SAMPLE_RATE);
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

  async toMp3(): Promise<Uint8Array> {
    this.level();
    const encoder = await createMp3Encoder();
    encoder.configure({ sampleRate: SAMPLE_RATE, channels: 2, bitrate: 64 });
    // The encoder hands out the same memory twice.
    return Buffer.concat([Buffer.from(encoder.encode(this.sides)), encoder.finalize()]);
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
