import { between, seededRandom } from '../random';
import { bass, bell, drum, pluck, sing, strings, type Tone, voices } from './instruments';
import { Recording } from './Recording';

/** Seconds of a bar. The piece has 32 bars and lasts a hundred seconds. */
const BAR = 100 / 32;
const BEAT = BAR / 4;

/** The five tones of the scale, in semitones above the G above middle C. */
const SCALE = [0, 2, 4, 7, 9];

/**
 * Frequency of the low G in hertz. `CHORDS` contains the root, third and fifth of each chord, in semitones above this
 * G.
 */
const LOW_G = 98;
const CHORDS = {
  G: [0, 4, 7],
  Em: [-3, 0, 4],
  C: [5, 9, 12],
  D: [7, 11, 14],
  Bm: [4, 7, 11],
  Am: [2, 5, 9],
} as const;
type Chord = keyof typeof CHORDS;

/** A tone of the scale, or a rest, with its length in beats. */
type Note = readonly [tone: number | undefined, beats: number];
type Bar = readonly [chord: Chord, ...melody: Note[]];

const REST = undefined;

/** Main melody: `question` is its first half, and one of the two answers is its second half. */
const question: Bar[] = [
  ['G', [3, 1], [4, 1], [5, 1.5], [4, 0.5]],
  ['Em', [3, 1.5], [2, 0.5], [3, 2]],
  ['C', [4, 1], [5, 1], [6, 1.5], [5, 0.5]],
  ['D', [6, 3], [REST, 1]],
  ['Em', [7, 1], [6, 1], [5, 1.5], [4, 0.5]],
  ['Bm', [3, 1.5], [4, 0.5], [3, 1], [2, 1]],
];
const openAnswer: Bar[] = [
  ['Am', [1, 1], [2, 1], [3, 1], [4, 1]],
  ['D', [3, 3], [REST, 1]],
];
const homeAnswer: Bar[] = [
  ['D', [1, 1], [2, 1], [3, 1], [1, 1]],
  ['G', [0, 3], [REST, 1]],
];

/** Second melody, lower and in minor. */
const memory: Bar[] = [
  ['Em', [-1, 1], [0, 1], [2, 2]],
  ['C', [1, 0.5], [2, 0.5], [1, 1], [0, 1], [-1, 1]],
  ['G', [-2, 1], [-1, 1], [0, 1], [2, 1]],
  ['D', [1, 3], [REST, 1]],
  ['Em', [2, 1], [3, 1], [4, 2]],
  ['C', [3, 0.5], [4, 0.5], [3, 1], [2, 1], [0, 1]],
  ['Am', [1, 1.5], [2, 0.5], [1, 1], [-1, 1]],
  ['D', [1, 3], [REST, 1]],
];

/** Third melody, which rises above the others and returns to the start of the first. */
const flight: Bar[] = [
  ['C', [5, 1.5], [6, 0.5], [7, 2]],
  ['D', [7, 1], [6, 1], [4, 1], [6, 1]],
  ['Bm', [7, 1], [6, 1], [3, 2]],
  ['Em', [4, 1], [5, 1], [4, 2]],
  ['C', [5, 1.5], [6, 0.5], [7, 1], [8, 1]],
  ['D', [6, 3], [REST, 1]],
  ['Am', [5, 1], [4, 1], [3, 1], [2, 1]],
  ['D', [1, 2], [1, 1], [2, 1]],
];

/** A section of the piece: its melody, and the loudness of each instrument. */
interface Part {
  bars: Bar[];
  flute?: number;
  fiddle?: number;
  /** Loudness of the zither that plays the melody. A second one always plays the chords. */
  zither?: number;
  bows: number;
  drums: number;
}

const parts: Part[] = [
  { bars: [...question, ...openAnswer], flute: 0.24, bows: 0.05, drums: 0 },
  { bars: memory, fiddle: 0.14, zither: 0.34, bows: 0.08, drums: 0.5 },
  { bars: [...question, ...homeAnswer], flute: 0.23, zither: 0.2, bows: 0.1, drums: 0.8 },
  { bars: flight, flute: 0.17, fiddle: 0.2, bows: 0.12, drums: 0.8 },
];

/**
 * A drum beat: its time within the bar in beats, its pitch in hertz, and its loudness. `BEATS` are played in every bar,
 * and `FILL` in addition at the end of every fourth bar.
 */
type Beat = readonly [beat: number, pitch: number, strength: number];
const BEATS: readonly Beat[] = [
  [0, 82, 0.42],
  [1, 196, 0.1],
  [2.5, 82, 0.24],
  [3, 196, 0.12],
];
const FILL: readonly Beat[] = [
  [3.5, 147, 0.14],
  [3.75, 147, 0.1],
];

const random = seededRandom(7);

/**
 * Plays a calm piece in four sections for zither, flute, fiddle, strings and soft drums. Its end leads back to its
 * start.
 */
export function playSong(): Recording {
  const recording = new Recording(parts.reduce((sum, { bars }) => sum + bars.length, 0) * BAR);
  let start = 0;
  for (const part of parts) {
    playMelody(recording, start, part);
    for (const [at, [chord]] of part.bars.entries()) {
      const time = start + at * BAR;
      playZither(recording, time, chord);
      playBass(recording, time, chord);
      playBows(recording, time, chord, part.bows);
      if (part.drums) playDrums(recording, time, part.drums, at % 4 === 3);
    }
    recording.add(bell(pitchOf(10), 4), start, 0.05, 0.7);
    start += part.bars.length * BAR;
    playRun(recording, start - BEAT);
  }
  recording.addHall(0.2);
  return recording;
}

function playMelody(recording: Recording, start: number, part: Part): void {
  const tones = part.bars
    .flatMap(([, ...melody]) => melody)
    .map(
      ([tone, beats]): Tone => ({
        pitch: tone === REST ? REST : pitchOf(tone),
        seconds: beats * BEAT,
      }),
    );
  if (part.flute) recording.add(sing(tones, voices.flute, random), start, part.flute, 0.42);
  if (part.fiddle) {
    // If the flute plays, too, the fiddle plays an octave lower.
    const own = part.flute ? tones.map(octaveLower) : tones;
    recording.add(sing(own, voices.fiddle, random), start, part.fiddle, 0.62);
  }
  if (part.zither) pluckMelody(recording, start, tones, part.zither);
}

function pluckMelody(recording: Recording, start: number, tones: Tone[], volume: number): void {
  let at = start;
  for (const { pitch, seconds } of tones) {
    if (pitch) recording.add(pluck(pitch, 2.6, random), at, volume, 0.45);
    // Long tones are plucked a second time, an octave lower.
    if (pitch && seconds > 2 * BEAT) {
      recording.add(pluck(pitch / 2, 2.6, random), at + BEAT, 0.6 * volume, 0.55);
    }
    at += seconds;
  }
}

const octaveLower = ({ pitch, seconds }: Tone): Tone => ({ pitch: pitch && pitch / 2, seconds });

/**
 * Plays the tones of a chord one after the other, up and down. Low tones are heard in the middle, high ones alternately
 * on the left and on the right.
 */
function playZither(recording: Recording, start: number, chord: Chord): void {
  const [root, third, fifth] = CHORDS[chord];
  const tones = [root, fifth, root + 12, third + 12, fifth + 12];
  for (const [step, which] of [0, 1, 2, 3, 4, 3, 2, 1].entries()) {
    const at = start + (step * BEAT) / 2 + random() * 0.014;
    const volume = between(random, 0.26, 0.34) * (step === 0 ? 1.3 : 1);
    const side = which < 2 ? 0 : step % 2 ? 0.34 : -0.34;
    recording.add(pluck(halfTones(tones[which]!), 3, random), at, volume, 0.5 + side);
  }
}

function playBass(recording: Recording, start: number, chord: Chord): void {
  const [root, third, fifth] = CHORDS[chord];
  for (const [beat, tone, volume] of [
    [0, root, 0.34],
    [1.5, root, 0.18],
    [2, fifth, 0.24],
    [3.5, third, 0.12],
  ] as const) {
    recording.add(bass(halfTones(tone), 1.9 * BEAT), start + beat * BEAT, volume);
  }
}

/** Plays the strings' chords within one octave, so that the steps from chord to chord are small. */
function playBows(recording: Recording, start: number, chord: Chord, volume: number): void {
  for (const tone of CHORDS[chord]) {
    const near = 19 + ((tone + 5) % 12);
    for (const place of [0.08, 0.92]) {
      recording.add(strings(halfTones(near), BAR - 0.3, random), start, volume, place);
    }
  }
}

function playDrums(recording: Recording, start: number, volume: number, isLast: boolean): void {
  for (const [beat, pitch, strength] of isLast ? [...BEATS, ...FILL] : BEATS) {
    const at = start + beat * BEAT + random() * 0.008;
    recording.add(drum(pitch, 0.6, random), at, volume * strength, pitch > 100 ? 0.66 : 0.5);
  }
}

/** Plays a quick run of tones that leads into the next section. */
function playRun(recording: Recording, start: number): void {
  for (let step = 0; step < 9; step++) {
    const at = start + step * 0.08;
    recording.add(pluck(pitchOf(step - 5), 2, random), at, 0.05 + step * 0.009, 0.2 + step * 0.07);
  }
}

const halfTones = (distance: number): number => LOW_G * 2 ** (distance / 12);

function pitchOf(tone: number): number {
  const octave = Math.floor(tone / SCALE.length);
  return halfTones(24 + 12 * octave + SCALE[tone - octave * SCALE.length]!);
}
