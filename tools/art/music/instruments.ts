import type { Random } from '../random';
import { SAMPLE_RATE } from './Recording';

const samplesOf = (seconds: number): Float32Array =>
  new Float32Array(Math.round(seconds * SAMPLE_RATE));

/** A plucked string: a burst of noise goes round in a delay line and blurs a little each time. */
export function pluck(pitch: number, seconds: number, random: Random): Float32Array {
  const sound = samplesOf(seconds);
  // High strings would fall silent at once if each round blurred them as much as low ones.
  const blur = Math.min(0.5, 130 / pitch);
  // Blurring shortens the round, and an all-pass filter adds the part of it that is no whole sample.
  const period = SAMPLE_RATE / pitch + blur;
  const line = softNoise(Math.floor(period), random);
  const rest = period - line.length;
  const slope = (1 - rest) / (1 + rest);

  let place = 0;
  let previous = 0;
  let tuned = 0;
  for (let index = 0; index < sound.length; index++) {
    const current = line[place]!;
    sound[index] = current;
    const next = line[(place + 1) % line.length]!;
    const blurred = (current + (next - current) * blur) * 0.997;
    tuned = slope * (blurred - tuned) + previous;
    previous = blurred;
    line[place] = tuned;
    place = (place + 1) % line.length;
  }
  return release(sound, 0.12);
}

/** A hard pluck would be all hiss: the noise is smoothed twice. */
function softNoise(length: number, random: Random): Float32Array {
  const noise = Float32Array.from({ length }, () => random() * 2 - 1);
  for (let pass = 0; pass < 2; pass++) {
    for (let index = 0; index < length; index++) {
      noise[index] = (noise[index]! + noise[(index + 1) % length]!) / 2;
    }
  }
  const middle = noise.reduce((sum, sample) => sum + sample, 0) / length;
  return noise.map((sample) => sample - middle);
}

/** A soft bamboo flute that slides into its note, with breath and a vibrato that comes late. */
export function flute(pitch: number, seconds: number, random: Random): Float32Array {
  const sound = samplesOf(seconds + 0.35);
  let phase = 0;
  for (let index = 0; index < sound.length; index++) {
    const time = index / SAMPLE_RATE;
    const vibrato = 0.005 * Math.sin(2 * Math.PI * 5 * time) * Math.min(1, time * 1.5);
    const slide = -0.03 * Math.exp(-time * 28);
    phase += (2 * Math.PI * pitch * (1 + vibrato + slide)) / SAMPLE_RATE;
    const tone = Math.sin(phase) + 0.22 * Math.sin(2 * phase) + 0.07 * Math.sin(3 * phase);
    const breath = (random() - 0.5) * 0.05;
    sound[index] = (tone + breath) * Math.min(1, time / 0.12);
  }
  return release(sound, 0.4);
}

/** A round low tone that phones can still play: half of it is the octave above. */
export function bass(pitch: number, seconds: number): Float32Array {
  const sound = samplesOf(seconds);
  for (let index = 0; index < sound.length; index++) {
    const time = index / SAMPLE_RATE;
    const turn = 2 * Math.PI * pitch * time;
    const tone = 0.6 * Math.sin(turn) + 0.45 * Math.sin(2 * turn) + 0.12 * Math.sin(3 * turn);
    sound[index] = tone * Math.min(1, time / 0.012) * Math.exp(-time * 2.2);
  }
  return release(sound, 0.15);
}

/** A long, dark tone under the others. */
export function drone(pitch: number, seconds: number): Float32Array {
  const sound = samplesOf(seconds + 1);
  for (let index = 0; index < sound.length; index++) {
    const time = index / SAMPLE_RATE;
    const turn = 2 * Math.PI * pitch * time;
    const beating = Math.sin(turn) + Math.sin(turn * 1.004) + 0.3 * Math.sin(turn * 2.003);
    sound[index] = beating * Math.min(1, time / 1.2);
  }
  return release(sound, 1.2);
}

/** Ends a sound without a click. */
function release(sound: Float32Array, seconds: number): Float32Array {
  const length = Math.min(sound.length, Math.round(seconds * SAMPLE_RATE));
  for (let index = 0; index < length; index++) sound[sound.length - 1 - index]! *= index / length;
  return sound;
}
