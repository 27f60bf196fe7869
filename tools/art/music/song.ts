import { between, seededRandom } from '../random';
import { bass, drone, flute, pluck } from './instruments';
import { Recording } from './Recording';

const BEAT = 60 / 66;
const BAR = 4 * BEAT;

/** Tones count along the five-tone scale from the G below middle C: 5 is the G above. */
const SCALE = [0, 2, 4, 7, 9];
const LOWEST = 196;

const CHORDS = { G: [0, 2, 3], E: [-1, 0, 2], D: [-2, 1, 3] } as const;

/** One line a bar: the chord, then the flute's tones with their lengths in beats. The second part sings higher. */
const BARS: readonly [chord: keyof typeof CHORDS, ...tones: [tone: number, beats: number][]][] = [
  ['G', [7, 3]],
  ['E', [9, 1.5], [8, 0.5], [7, 2]],
  ['D', [6, 1], [7, 1], [8, 2]],
  ['G', [7, 1.5], [6, 0.5], [5, 2]],
  ['E', [4, 1], [6, 1], [5, 2]],
  ['G', [7, 1.5], [8, 0.5], [9, 2]],
  ['E', [10, 1], [9, 1], [8, 1], [7, 1]],
  ['D', [6, 3]],
  ['G', [7, 1], [8, 1], [9, 2]],
  ['E', [8, 1.5], [7, 0.5], [6, 1], [5, 1]],
  ['D', [4, 1], [5, 1], [6, 2]],
  ['G', [5, 2.5]],
  ['E', [5, 1], [7, 1], [8, 2]],
  ['D', [8, 1.5], [9, 0.5], [6, 2]],
  ['G', [7, 1], [6, 1], [5, 2]],
  ['G'],

  ['E', [9, 2], [10, 1], [9, 1]],
  ['G', [12, 3]],
  ['D', [11, 1.5], [10, 0.5], [9, 1], [8, 1]],
  ['E', [9, 3.5]],
  ['E', [7, 1], [9, 1], [10, 2]],
  ['G', [10, 1.5], [9, 0.5], [8, 2]],
  ['D', [6, 1], [8, 1], [9, 1], [8, 1]],
  ['G', [7, 3]],
  ['E', [9, 1], [10, 1], [12, 2]],
  ['D', [11, 1], [10, 1], [8, 2]],
  ['G', [9, 1.5], [8, 0.5], [7, 1], [5, 1]],
  ['E', [7, 3]],
  ['D', [6, 1], [7, 1], [8, 2]],
  ['E', [7, 1.5], [6, 0.5], [4, 2]],
  ['G', [5, 3]],
  // The upbeat to the first bar, so that nobody hears where the round begins.
  ['D', [6, 1], [7, 1], [8, 1], [6, 1]],
];
const SECOND_PART = 16;

const random = seededRandom(7);

/** A quiet piece for strings and flute that goes round without end. */
export function playSong(): Recording {
  const recording = new Recording(BARS.length * BAR);
  for (const [index, [chord, ...tones]] of BARS.entries()) {
    const start = index * BAR;
    playStrings(recording, start, CHORDS[chord]);
    playBass(recording, start, CHORDS[chord], CHORDS[BARS[(index + 1) % BARS.length]![0]]);
    playFlute(recording, start, tones);
    if (index >= SECOND_PART) playBells(recording, start, CHORDS[chord]);
    if (index % 4 === 3) playRun(recording, start + 3 * BEAT);
  }
  recording.echo(0.31, 0.24);
  return recording;
}

/** A low string and a drone, and the chord's tones one after the other, up and down again. */
function playStrings(recording: Recording, start: number, chord: readonly number[]): void {
  const [root, third, fifth] = chord as [number, number, number];
  recording.add(pluck(pitchOf(root - 5), 4.5, random), start, 0.5);
  recording.add(drone(pitchOf(root), BAR - 0.6), start, 0.03);
  const steps = [root, third, fifth, root + 5, third + 5, root + 5, fifth, third];
  for (const [step, tone] of steps.entries()) {
    const at = start + (step * BEAT) / 2 + random() * 0.012;
    const volume = between(random, 0.2, 0.27);
    // Low tones lie in the middle, high ones wander from side to side.
    recording.add(pluck(pitchOf(tone), 3.2, random), at, volume, 0.5 + (step % 2 ? 0.38 : -0.38));
  }
}

/** Walks from the chord's root to that of the next bar, also from the last to the first. */
function playBass(
  recording: Recording,
  start: number,
  [root, third]: readonly number[],
  [next]: readonly number[],
): void {
  const low = root! - SCALE.length;
  for (const [beat, tone, volume] of [
    [0, low, 0.34],
    [1.5, low, 0.2],
    [2, third! - SCALE.length, 0.27],
    [3.5, (next! >= root! ? next! - 1 : next! + 1) - SCALE.length, 0.2],
  ] as const) {
    recording.add(bass(pitchOf(tone), 1.7 * BEAT), start + beat * BEAT, volume);
  }
}

/** High strings that answer between the beats. */
function playBells(recording: Recording, start: number, [, third, fifth]: readonly number[]): void {
  for (const [beat, tone] of [
    [1.5, fifth! + 10],
    [2.5, third! + 10],
    [3.5, fifth! + 5],
  ] as const) {
    recording.add(pluck(pitchOf(tone), 2.4, random), start + beat * BEAT, 0.09, 0.88);
  }
}

/** A quick run over the strings leads into the next part. */
function playRun(recording: Recording, start: number): void {
  for (let tone = 3; tone < 11; tone++) {
    const at = start + (tone - 3) * 0.075;
    recording.add(pluck(pitchOf(tone), 2, random), at, 0.05 + tone * 0.008, 0.2 + tone * 0.05);
  }
}

function playFlute(recording: Recording, start: number, tones: [number, number][]): void {
  let at = start;
  for (const [tone, beats] of tones) {
    recording.add(flute(pitchOf(tone), beats * BEAT, random), at, 0.12, 0.36);
    at += beats * BEAT;
  }
}

function pitchOf(tone: number): number {
  const octave = Math.floor(tone / SCALE.length);
  return LOWEST * 2 ** (octave + SCALE[tone - octave * SCALE.length]! / 12);
}
