import { createMp3Encoder } from 'wasm-media-encoders';
import { TRACK_KILOBITS, TRACK_LEAD } from '#engine/sound/SoundChannel';

export const SAMPLE_RATE = 32000;

/**
 * The four echoes of a hall. Each has a delay in seconds, and one sign for each of the four echoes: their sounds are
 * fed back into this one unchanged (1) or inverted (-1).
 */
const ECHOES: readonly [seconds: number, signs: readonly number[]][] = [
  [0.0431, [1, 1, 1, 1]],
  [0.0537, [1, -1, 1, -1]],
  [0.0671, [1, 1, -1, -1]],
  [0.0797, [1, -1, -1, 1]],
];

/**
 * A stereo recording with a length of whole seconds. It is a loop: sounds that last beyond its end continue at its
 * start.
 */
export class Recording {
  private readonly sides: [left: Float32Array, right: Float32Array];

  constructor(seconds: number) {
    const length = seconds * SAMPLE_RATE;
    this.sides = [new Float32Array(length), new Float32Array(length)];
  }

  /** Adds a sound at a time in seconds; `place` is 0 for the far left and 1 for the far right. */
  add(sound: Float32Array, at: number, volume: number, place = 0.5): void {
    const start = Math.round(at * SAMPLE_RATE);
    for (const [side, samples] of this.sides.entries()) {
      const share = volume * (side === 0 ? 1 - place : place);
      for (const [index, sample] of sound.entries()) {
        samples[(start + index) % samples.length]! += sample * share;
      }
    }
  }

  /**
   * Adds the reverberation of a hall: four echoes that feed one another, each softer and duller. The recording runs
   * through them twice, and only the second run is used, so that the end continues at the start.
   */
  addHall(share: number): void {
    const { length } = this.sides[0];
    const heard = ECHOES.map(() => 0);
    const lines = ECHOES.map(([seconds]) => new Float32Array(Math.round(seconds * SAMPLE_RATE)));
    for (let index = 0; index < 2 * length; index++) {
      const at = index % length;
      for (const [which, line] of lines.entries()) {
        heard[which]! += (line[index % line.length]! - heard[which]!) * 0.45;
      }
      for (const [which, line] of lines.entries()) {
        const back = ECHOES[which]![1].reduce((sum, sign, other) => sum + sign * heard[other]!, 0);
        line[index % line.length] = this.sides[which % 2]![at]! + 0.41 * back;
      }
      if (index < length) continue;
      for (const [side, samples] of this.sides.entries()) {
        samples[at]! += share * (heard[side]! + heard[side + 2]!);
      }
    }
  }

  /**
   * Encodes the recording with additional music at both ends, because no decoder reproduces the first and last samples
   * exactly.
   */
  async toMp3(): Promise<Uint8Array> {
    this.level();
    const encoder = await createMp3Encoder();
    encoder.configure({ sampleRate: SAMPLE_RATE, channels: 2, bitrate: TRACK_KILOBITS });
    const [left, right] = this.sides.map(withOverlap) as [Float32Array, Float32Array];
    // Copy the first result, because the encoder overwrites it with the second one.
    return Buffer.concat([Buffer.from(encoder.encode([left, right])), encoder.finalize()]);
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

function withOverlap(round: Float32Array): Float32Array {
  const more = TRACK_LEAD * SAMPLE_RATE;
  const track = new Float32Array(round.length + 2 * more);
  track.set(round.subarray(-more));
  track.set(round, more);
  track.set(round.subarray(0, more), more + round.length);
  return track;
}
