import type { Random } from '../random';
import { SAMPLE_RATE } from './Recording';

/** A note of a flute or fiddle. */
export interface Tone {
  /** Frequency in hertz; undefined for a rest. */
  pitch?: number;
  seconds: number;
}

/** One period of a tone, made from the strengths of its harmonics. */
type Wave = Float32Array;
const WAVE_LENGTH = 2048;

function wave(...harmonics: number[]): Wave {
  const sum = harmonics.reduce((all, strength) => all + strength, 0);
  return Float32Array.from({ length: WAVE_LENGTH }, (_, index) => {
    const turn = (2 * Math.PI * index) / WAVE_LENGTH;
    return (
      harmonics.reduce((all, strength, at) => all + strength * Math.sin((at + 1) * turn), 0) / sum
    );
  });
}

const read = (cycle: Wave, phase: number): number => cycle[Math.floor((phase % 1) * WAVE_LENGTH)]!;

const samplesOf = (seconds: number): Float32Array =>
  new Float32Array(Math.round(seconds * SAMPLE_RATE));

/**
 * Returns the sound of a plucked string: noise that circulates in a delay line and is smoothed in each round
 * (Karplus-Strong).
 */
export function pluck(pitch: number, seconds: number, random: Random): Float32Array {
  const sound = samplesOf(seconds);
  // High strings are smoothed less than low ones, because they would otherwise fade out at once.
  const blur = Math.min(0.5, 30 / pitch);
  // Smoothing shortens the period of the tone by `blur`. The delay line has a whole number of samples, so an all-pass
  // filter below adds the remaining fraction.
  const period = SAMPLE_RATE / pitch + blur;
  const line = plucked(Math.floor(period), random);
  const rest = period - line.length;
  const slope = (1 - rest) / (1 + rest);

  let place = 0;
  let previous = 0;
  let tuned = 0;
  for (let index = 0; index < sound.length; index++) {
    const current = line[place]!;
    sound[index] = current;
    const next = line[(place + 1) % line.length]!;
    const blurred = (current + (next - current) * blur) * 0.9975;
    tuned = slope * (blurred - tuned) + previous;
    previous = blurred;
    line[place] = tuned;
    place = (place + 1) % line.length;
  }
  return release(sound, 0.12);
}

/** Returns the initial noise of a plucked string, with the same loudness for all strings. */
function plucked(length: number, random: Random): Float32Array {
  const end = length * 0.14;
  const push = Float32Array.from({ length }, (_, index) => {
    return (index < end ? 1 : 0) + (random() - 0.5) * 0.3;
  });
  for (let index = 0; index < length; index++) {
    push[index] = (push[index]! + push[(index + 1) % length]!) / 2;
  }
  const middle = push.reduce((sum, sample) => sum + sample, 0) / length;
  return push.map((sample) => sample - middle);
}

interface Voice {
  cycle: Wave;
  /** Seconds in which a tone becomes loud, and in which it changes to the next one. */
  swell: number;
  glide: number;
  vibrato: number;
  breath: number;
}

const flute: Voice = {
  cycle: wave(1, 0.3, 0.12, 0.04),
  swell: 0.05,
  glide: 0.012,
  vibrato: 0.005,
  breath: 0.045,
};
/** A fiddle with two strings. */
const fiddle: Voice = {
  cycle: wave(1, 0.75, 0.6, 0.25, 0.3, 0.14, 0.08, 0.05),
  swell: 0.09,
  glide: 0.03,
  vibrato: 0.009,
  breath: 0.02,
};
export const voices = { flute, fiddle };

/** Returns the sound of a melody whose tones are connected. Long ones have a vibrato. */
export function sing(tones: readonly Tone[], voice: Voice, random: Random): Float32Array {
  const sound = samplesOf(tones.reduce((sum, { seconds }) => sum + seconds, 0) + 0.5);
  const { cycle, swell, glide, vibrato, breath } = voice;
  let phase = 0;
  let pitch = 0;
  let strength = 0;
  let air = 0;
  let index = 0;
  for (const [at, tone] of [...tones, { seconds: 0.5 } as Tone].entries()) {
    const end = index + tone.seconds * SAMPLE_RATE;
    // Get softer shortly before the end, so that the next tone starts audibly.
    const parting = tones[at + 1]?.pitch ? 0.06 : 0.1;
    pitch ||= (tone.pitch ?? 0) * 0.97;
    for (let time = 0; index < end && index < sound.length; index++, time += 1 / SAMPLE_RATE) {
      if (tone.pitch) pitch += (tone.pitch - pitch) / (glide * SAMPLE_RATE);
      const isParting = time > tone.seconds - parting;
      const wanted = tone.pitch ? (isParting ? 0.45 : 1 - 0.25 * Math.min(1, time / 2.5)) : 0;
      strength += (wanted - strength) / (swell * SAMPLE_RATE);
      const trembling =
        Math.min(1, Math.max(0, time - 0.25) * 2) * Math.sin(2 * Math.PI * 5.2 * time);
      phase += (pitch * (1 + vibrato * trembling)) / SAMPLE_RATE;
      air += (random() - 0.5 - air) * 0.35;
      sound[index] = strength * (read(cycle, phase) * (1 + 0.12 * trembling) + air * breath);
    }
  }
  return release(sound, 0.3);
}

const bowed = wave(1, 0.5, 0.33, 0.22, 0.14, 0.08, 0.04);

/**
 * Returns the sound of many string instruments that play one long tone, slightly out of tune with each other. Two such
 * sounds, one on the left and one on the right, sound wide.
 */
export function strings(pitch: number, seconds: number, random: Random): Float32Array {
  const sound = samplesOf(seconds + 1.2);
  for (const detuned of [0.9965, 0.999, 1.0015, 1.004]) {
    let phase = random();
    for (let index = 0; index < sound.length; index++) {
      phase += (pitch * detuned) / SAMPLE_RATE;
      const time = index / SAMPLE_RATE;
      sound[index]! += 0.25 * read(bowed, phase) * Math.min(1, time / 0.9);
    }
  }
  return release(sound, 1.4);
}

const round = wave(1, 0.8, 0.25, 0.08);

/** Returns a low tone that phones can still play, because half of it is an octave higher. */
export function bass(pitch: number, seconds: number): Float32Array {
  const sound = samplesOf(seconds);
  for (let index = 0; index < sound.length; index++) {
    const time = index / SAMPLE_RATE;
    sound[index] = read(round, pitch * time) * Math.min(1, time / 0.012) * Math.exp(-time * 1.6);
  }
  return release(sound, 0.2);
}

/** Returns a soft drum, whose pitch falls slightly. */
export function drum(pitch: number, seconds: number, random: Random): Float32Array {
  const sound = samplesOf(seconds);
  let phase = 0;
  let hand = 0;
  for (let index = 0; index < sound.length; index++) {
    const time = index / SAMPLE_RATE;
    phase += (pitch * (1 + 0.7 * Math.exp(-time * 30))) / SAMPLE_RATE;
    hand += (random() - 0.5 - hand) * 0.25;
    const skin = Math.sin(2 * Math.PI * phase) + 0.4 * Math.sin(2 * Math.PI * 1.59 * phase);
    sound[index] = skin * Math.exp(-time * 9) + hand * Math.exp(-time * 45);
  }
  return release(sound, 0.05);
}

/** Returns a small bronze bell. */
export function bell(pitch: number, seconds: number): Float32Array {
  const sound = samplesOf(seconds);
  for (let index = 0; index < sound.length; index++) {
    const time = index / SAMPLE_RATE;
    const turn = 2 * Math.PI * pitch * time;
    sound[index] =
      Math.sin(turn) * Math.exp(-time * 1.8) +
      0.5 * Math.sin(2.76 * turn) * Math.exp(-time * 4) +
      0.2 * Math.sin(5.4 * turn) * Math.exp(-time * 9);
  }
  return release(sound, 0.3);
}

/** Fades a sound out, so that it ends without a click. */
function release(sound: Float32Array, seconds: number): Float32Array {
  const length = Math.min(sound.length, Math.round(seconds * SAMPLE_RATE));
  for (let index = 0; index < length; index++) sound[sound.length - 1 - index]! *= index / length;
  return sound;
}
