/*
 * Lists the plans of extra figures: a couple, two beaten heroes and four villagers. Each plan
 * joins a build (body and stance) with a look (colours, hat, weapon), put together by spreading
 * shared parts and then replacing single fields, so later entries win. `guest` makes a plan for a
 * hero with a weapon layer, and `villager` changes that plan to draw the body alone.
 */
import { Cell } from '../common/Cell';
import { heroActions, standing } from './actions';
import { ArmedHero } from './hero/ArmedHero';
import { HeroBody } from './hero/HeroBody';
import { azure, type Build, type Look, man, rose, weapons, woman } from './hero/Look';
import type { Pose } from './hero/pose';
import { crimson, golden, ivory, jade } from './hero/robes';
import type { UnitPlan } from './unitJobs';

/** Pose of a bride or bridegroom, who holds one end of the ribbon between the couple. */
const betrothed: Partial<Pose> = {
  rightHand: [-6, 13, 45],
  leftHand: [13, 13, 45],
  blade: undefined,
};

/** Pose of a defeated hero, kneeling with one hand on the sword. */
const beaten: Partial<Pose> = {
  rise: -22,
  lean: 0.35,
  step: 0.9,
  hair: 1,
  rightHand: [-29, 8, 68],
  leftHand: [12, 16, 46],
  blade: [-0.06, 0.02, -1],
  downcast: true,
};
/**
 * This and the stances must stay above `guests`, because the list is built as soon as the module
 * loads and reads them then.
 */
const support = {
  ...weapons.sword,
  length: 48,
  width: 1.4,
};

/** Heroes that appear only in pictures of screens, and never on a map. */
export const guests: UnitPlan[] = [
  guest('bride', { ...woman, stance: betrothed }, { ...rose, ...crimson, hat: 'phoenix' }),
  guest(
    'groom',
    { ...man, backHair: 18, sideLock: 6, stance: betrothed },
    {
      ...azure,
      ...crimson,
      robe: ['#f0504a', '#b01c30', '#5a0c24'],
      inner: ['#5a3048', '#2a1426'],
      sash: ['#4a3050', '#20122a'],
      hair: '#1f1a2c',
      hat: 'groom',
    },
  ),
  guest('beaten_0', { ...man, hem: 27, stance: beaten }, { ...azure, weapon: support }),
  guest('beaten_1', { ...woman, hem: 29, stance: beaten }, { ...rose, weapon: support }),
  villager('hermit', { ...azure, ...ivory, hair: '#e4e4f0', shine: '#ffffff' }),
  villager('monk', {
    ...azure,
    ...golden,
    robe: ['#ffd890', '#d88a3a', '#7a3a1a'],
    hat: 'hood',
    cape: ['#c8503a', '#6a1a1a'],
  }),
  villager('boy', { ...azure, ...jade, hair: '#6a3f2a', shine: '#d89a6a' }),
  villager('merchant', { ...azure, ...golden, hat: 'official' }),
];

/** Returns a man without a weapon. */
function villager(name: string, look: Look): UnitPlan {
  // The spread has to come first, so that `create` and `sources` replace those of the armed plan.
  // Name, actions, zoom and definition are kept.
  return {
    ...guest(name, man, look),
    create: (size) => new HeroBody(new Cell({ side: 130, up: 200, down: 75 }, size), man, look),
    sources: ['figures/hero/HeroBody.ts'],
  };
}

function guest(name: string, build: Build, look: Look): UnitPlan {
  // Compares the object itself, not its contents. A build with a copy of `beaten` would count as
  // standing and get a front of 1.
  const isBeaten = build.stance === beaten;
  return {
    name,
    actions: standing(heroActions),
    zoom: 1,
    screenZoom: 2,
    front: isBeaten ? 0 : 1,
    colour: look.robe[1],
    create: (size) => new ArmedHero(new Cell({ side: 160, up: 195, down: 95 }, size), build, look),
    sources: ['figures/hero/ArmedHero.ts'],
    definition: { build, look },
  };
}
