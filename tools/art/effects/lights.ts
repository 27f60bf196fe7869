import type { EffectPainter } from './effect';
import { FLATNESS } from './light';
import { tip } from './painters/bars';
import { burst } from './painters/burst';
import { haze, magicCircle, star, trigramRing, wanderer } from './painters/circle';
import { circle, POSTER, rays, ripples, runningLight, SLOT } from './painters/frames';
import { orb } from './painters/orb';
import { mark } from './painters/timing';

/**
 * An effect made of white pictures, which the game colours and rotates. Several effects of different colours and sizes
 * can share them.
 */
export interface Light {
  /** Layers from back to front. */
  parts: readonly LightPart[];
  /** Duration of each picture in milliseconds. */
  times: readonly number[];
  /** Whether the game rotates a single picture instead of showing several in turn. */
  turns: boolean;
  /** Whether the effect plays until it is stopped. */
  loops: boolean;
  looks: Readonly<Record<string, Look>>;
}

export interface LightPart {
  /** Paints in pure red, which the game replaces by any colour. White remains white. */
  paint: EffectPainter;
  /** Milliseconds for a full rotation. */
  turnMs?: number;
}

export interface Look {
  colour: string;
  scale?: number;
  /** Height of the effect relative to its width: less than 1 for effects on the ground. */
  flatness?: number;
}

const ANY = '#ff0000';
const GOLD = '#ffc23a';
const ORANGE = '#ff9a3a';
const RARITIES = ['#c07aff', '#ffa03a', '#ff5a4a', '#ffd83a'] as const;

/** Sheets of white pictures by name (`ef/NAME/a.png`), each with the coloured effects that the game makes from it. */
export const lights: Readonly<Record<string, Light>> = {
  // Comets that run round items, buttons and pictures. Rarer objects have more of them
  light_frame2: playing(12, 80, runningLight(SLOT, ANY, 2), {
    rareitem4: { colour: RARITIES[0] },
    rareitem5: { colour: RARITIES[1] },
  }),
  light_frame3: playing(12, 80, runningLight(SLOT, ANY, 3), {
    rareitem6: { colour: RARITIES[2] },
    rareitem7: { colour: RARITIES[3] },
    // Comets round a reward that can be claimed on the bar of daily points
    dailyreward: { colour: GOLD },
  }),
  light_comets2: turning(12, 80, [{ paint: runningLight(circle(42), ANY, 2), turnMs: 1920 }], {
    rarecircle4: { colour: RARITIES[0] },
    rarecircle5: { colour: RARITIES[1] },
    activeopening: { colour: GOLD, scale: 0.95 },
    // Comets round a chest that can be opened
    baoxiang001: { colour: GOLD, scale: 1.05 },
    // Comets round an unlocked clue. A divine weapon is complete when all its clues are unlocked
    wushangshenwu_1: { colour: GOLD, scale: 1.1 },
  }),
  light_comets3: turning(12, 80, [{ paint: runningLight(circle(42), ANY, 3), turnMs: 2880 }], {
    rarecircle6: { colour: RARITIES[2] },
    rarecircle7: { colour: RARITIES[3] },
    heji_full: { colour: ORANGE },
  }),
  // Comets round the poster of today's race
  light_poster: playing(12, 120, runningLight(POSTER, ANY, 2), {
    brevload_2: { colour: GOLD, scale: 2 },
  }),
  // Comets round an active divine weapon
  light_comets4: turning(12, 80, [{ paint: runningLight(circle(140), ANY, 4), turnMs: 3840 }], {
    wushangshenwu_3: { colour: GOLD },
    // Comets round the chest of the treasure hunt, the globe of the sky pavilion and the card of a rare god
    xb_ef_03: { colour: GOLD, scale: 0.92 },
    tianjige: { colour: '#a9c4ff', scale: 1.05 },
    godbook: { colour: GOLD, scale: 1.25 },
  }),

  light_rays: turning(10, 90, [{ paint: rays(ANY, 130), turnMs: 5400 }], {
    guangci: { colour: GOLD },
    notice: { colour: '#8fdcff', scale: 0.77 },
    // Rays on both sides of the chest of the treasure hunt
    xb_ef_01: { colour: '#ffb0f0', scale: 0.8 },
    xb_ef_02: { colour: '#8fdcff', scale: 0.8 },
    // Rays behind the reward of a privilege card
    supercard0: { colour: '#7fe0a8', scale: 1.2 },
    supercard1: { colour: '#a9c4ff', scale: 1.3 },
    supercard2: { colour: GOLD, scale: 1.4 },
  }),
  light_ripples: playing(10, 80, ripples(ANY, 62), {
    guide: { colour: GOLD },
    ulthint: { colour: '#ff8a3a', scale: 1.2 },
    // Ripples round the meridian point that can be unlocked next
    yijing1: { colour: '#7fe6ff', scale: 0.48 },
  }),
  light_tip: playing(6, 90, tip(ANY), {
    expblink: { colour: '#b8a6ff' },
    heji_point: { colour: ORANGE },
  }),
  light_orb: {
    ...turning(16, 100, [{ paint: orb(ANY, 15), turnMs: 1600 }], {
      // Ball of light that a skill shoots
      dot: { colour: '#8a7bff' },
      // Ball of light on an unlocked point of a meridian
      yijing2: { colour: GOLD, scale: 0.73 },
    }),
    loops: false,
  },

  // Light where a heavy attack hits the ground
  light_burst: {
    ...playing(8, 85, burst(ANY), {
      burst_thunder: { colour: '#8f8bff', scale: 3 },
      burst_sword: { colour: '#4fc4ff', scale: 3 },
      burst_fire: { colour: '#ff7a1f', scale: 3 },
      burst_earth: { colour: '#ffc23a', scale: 3 },
      burst_ice: { colour: '#9ff0ff', scale: 3 },
      burst_night: { colour: '#b45aff', scale: 3 },
      burst_moon: { colour: '#cfd8ff', scale: 3 },
      burst_dusk: { colour: '#ff4a6a', scale: 3 },
      // Light at the feet of units that are hit by a fire dragon, or by the fire or lightning of a boss
      dragonburst: { colour: '#ff6a1a', scale: 2.1 },
      bossfire: { colour: '#ff4a2a', scale: 2.4 },
      bossthunder: { colour: '#a07aff', scale: 2.4 },
    }),
    loops: false,
  },

  // Magic circles on the ground
  light_circle: turning(
    8,
    90,
    [
      { paint: magicCircle(ANY) },
      { paint: star(ANY), turnMs: 5760 },
      { paint: wanderer(ANY), turnMs: 720 },
    ],
    { ring: { colour: GOLD, flatness: FLATNESS } },
  ),
  light_bossring: turning(
    8,
    110,
    [{ paint: haze(ANY) }, { paint: trigramRing(ANY), turnMs: 7040 }],
    {
      bossring: { colour: '#ff8a3a', flatness: FLATNESS },
      // Rings at the feet of heroes, one for each of their breakthroughs
      rankring1: { colour: '#6affb0', flatness: FLATNESS, scale: 0.6 },
      rankring2: { colour: '#b8dcff', flatness: FLATNESS, scale: 0.67 },
      rankring3: { colour: '#ffd04a', flatness: FLATNESS, scale: 0.74 },
      rankring4: { colour: '#cf8aff', flatness: FLATNESS, scale: 0.81 },
      rankring5: { colour: '#ff5a8a', flatness: FLATNESS, scale: 0.88 },
      rankring6: { colour: '#fff0a0', flatness: FLATNESS, scale: 0.95 },
    },
  ),

  // Band that shows at which size the player must tap a shrinking ring
  light_mark: turning(12, 100, [{ paint: mark(ANY), turnMs: 14_400 }], {
    guangquan2: { colour: '#5fd8ff' },
  }),
};

function playing(steps: number, time: number, paint: EffectPainter, looks: Light['looks']): Light {
  return { parts: [{ paint }], times: Array(steps).fill(time), turns: false, loops: true, looks };
}

function turning(
  steps: number,
  time: number,
  parts: readonly LightPart[],
  looks: Light['looks'],
): Light {
  return { parts, times: Array(steps).fill(time), turns: true, loops: true, looks };
}
