/*
 * Drives a real DmgEffect with a stepped clock and reads the labels that it adds to the effects
 * layer. One DmgEffect serves all tests, so afterEach empties its queues and lets running
 * animations finish before the next test starts. The labels are plain display objects that expose
 * their font and text, which shows both the chosen effect and its prefix.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { stepFrame, stepFrames, useSteppedClock } from '../../../../test/frames';
import type { GUnit } from '../../units/GUnit';
import { DmgEffect } from './DmgEffect';
import { DmgInfo, Harm } from './DmgInfo';

// Replaces the bitmap text, so that no font is needed. `flying` must exist, because BaseEffect
// adds each label to it and deletes it again.
vi.mock('./AttackText', async () => {
  const { DisplayObject } = await import('#engine/display/DisplayObject');
  class AttackText extends DisplayObject {
    static readonly flying = new Set();
    text = '';
    constructor(readonly font: string) {
      super();
    }
  }
  return { AttackText };
});

const HERO = 1;
const PET = 10;
const WOLF = 2;
const unit = (guid: number, x: number, ownerId = guid) =>
  ({ guid, ownerId, seenAt: { x, y: 0 }, headY: -110, hurtY: -70, faceTo: 2 }) as GUnit;
const units = { hero: unit(HERO, 100), pet: unit(PET, 150, HERO), wolf: unit(WOLF, 200) };

// The layer must be configured before its children are fetched. The tests then watch this one list
// as labels come and go.
Global.initTick();
layerTree.root = new DisplayObject();
layerTree.addCfgs(LayerId.EFFECTS);
const labels = layerTree.getLayer(LayerId.EFFECTS)!.children as (DisplayObject & {
  font: string;
  text: string;
})[];
const effects = new DmgEffect();

beforeEach(() => {
  Core.hero = { id: HERO } as typeof Core.hero;
  useSteppedClock();
  stepFrame();
});
afterEach(() => {
  // Drops waiting numbers first, then runs the clock past the longest animation while it is still
  // stepped. A label left over afterwards means that an effect failed to remove it.
  effects.dispose();
  stepFrames(4000);
  vi.useRealTimers();
  expect(labels).toEqual([]);
});

const show = (harm: number, caster: keyof typeof units, target: keyof typeof units, dmg = 7) =>
  effects.showEffect(DmgInfo.getInstance(harm, dmg, units[target], units[caster]));

// Healing by the wolf has no `other` effect and falls back to `own`. Type 20 has no effects at
// all, so no label appears.
it.each([
  [Harm.HIT, 'hero', 'wolf', 'normal: -7'],
  [Harm.HIT, 'wolf', 'hero', 'normal_m: -7'],
  [Harm.MISS, 'pet', 'wolf', 'miss: r'],
  [Harm.MISS, 'wolf', 'hero', 'miss: m'],
  [Harm.CRITICAL, 'hero', 'wolf', 'baoji: a-7'],
  [Harm.CRITICAL, 'wolf', 'hero', 'normal_m: a-7'],
  [Harm.HEAL, 'wolf', 'hero', 'heal: a+7'],
  [Harm.POISON, 'wolf', 'hero', 'zhongdu: a-7'],
  [Harm.PET_HIT, 'pet', 'wolf', 'normal_pet: a-7'],
  [20, 'hero', 'wolf', undefined],
] as const)(
  'shows a hit of type %i by the %s on the %s in this font and with this text: "%s"',
  (harm, caster, target, expected) => {
    show(harm, caster, target);
    expect(labels.map(({ font, text }) => `${font}: ${text}`)[0]).toBe(expected);
  },
);

it.each([Harm.HEAL, Harm.POISON])(
  'lets a damage number of type %i float up from the head',
  (harm) => {
    show(harm, 'wolf', 'hero');
    // No frame has passed, so this is the starting point: 150 above the feet at y = 0, and x
    // unshifted as the stub label has no width.
    expect([labels[0]!.x, labels[0]!.y]).toEqual([100, -150]);
  },
);

it('shows damage numbers one after another, with shorter pauses the more of them are waiting', () => {
  const starts: number[] = [];
  const begin = Global.now;
  for (const dmg of [1, 2, 3]) show(Harm.HIT, 'wolf', 'hero', dmg);
  for (let seen = 0; starts.length < 3; stepFrame(1)) {
    for (; seen < labels.length; seen++) starts.push(Global.now - begin);
  }
  // The first number starts at once with a haste of 1, so the pause is 100 ms. Two are waiting by
  // then, which halves the next pause to 50. Each pause ends on the first 1 ms frame after it.
  expect(starts).toEqual([0, 101, 152]);
  // The queue is still in its last pause, so the fourth number waits and dispose discards it,
  // while the three visible labels stay.
  show(Harm.HIT, 'wolf', 'hero', 4);
  effects.dispose();
  stepFrames(100);
  expect(labels.map(({ text }) => text)).toEqual(['-1', '-2', '-3']);
});

it('moves the word for a missed hit away from the hero', () => {
  show(Harm.MISS, 'wolf', 'hero');
  show(Harm.MISS, 'hero', 'wolf');
  stepFrames(400);
  // The label starts at 100 - 50 and moves at least 120 to the left, to -70 or beyond. The wolf's
  // starts at 250 and reaches at least 370.
  expect(labels[0]!.x).toBeLessThan(-50);
  expect(labels[1]!.x).toBeGreaterThan(350);
});
