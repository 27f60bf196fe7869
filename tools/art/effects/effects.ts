import { type Effect, type EffectPainter, loop, once } from './effect';
import { shimmer, streamingLight, sweep } from './painters/bars';
import { groundMark } from './painters/circle';
import { cutThrough } from './painters/curtain';
import { fireDragon } from './painters/dragon';
import { dust } from './painters/dust';
import { burning, fireball, fireRing, flicker, inferno, meteor } from './painters/fire';
import { BUTTON, flare, runningLight } from './painters/frames';
import { dissolve, flash, hitStar } from './painters/hit';
import { frozen, iceSpikes } from './painters/ice';
import { lightning } from './painters/lightning';
import { livelyPond } from './painters/pond';
import { acclaim, ascent, healing, pillar } from './painters/rising';
import { shielded } from './painters/shield';
import { claws, type Swing, slash } from './painters/slash';
import { departingSoul } from './painters/soul';
import {
  armourBroken,
  bleeding,
  blinded,
  charmed,
  disarmed,
  poisoned,
  stunned,
} from './painters/status';
import { fallingSword, flyingSword } from './painters/sword';
import { closingRing } from './painters/timing';
import { spiritVein } from './painters/vein';
import { drifting } from './painters/weather';
import { writeWord } from './writeWord';

const GOLD = '#ffc23a';
const SKY = '#59c8ff';

/** Movements of a fighter's blade in three attacks: from above to the side, round the body, and from high above. */
const SWINGS: Record<'atk1' | 'atk2' | 'atk3', Swing> = {
  atk1: { colour: SKY, from: -125, to: 75, tilt: 58, reach: 82 },
  atk2: { colour: '#a58aff', from: -160, to: 150, tilt: 8, reach: 84 },
  atk3: { colour: '#ffb52a', from: -150, to: 62, tilt: 74, reach: 94 },
};

/**
 * All effects, by their key. Each consists of `ef/KEY/a0.png` and a row in the table "ani". The anchor is the centre,
 * or the foot for objects on the ground. Flying objects point to the right, falling ones down.
 */
export const effects: Readonly<Record<string, Effect>> = {
  // Light trails of attacks, anchored at the fighter's feet: KEY_0 to KEY_4 are for the fighter's five directions
  ...towards('atk1', (face) => once(8, 70, slash(face, SWINGS.atk1))),
  ...towards('atk2', (face) => once(8, 70, slash(face, SWINGS.atk2))),
  ...towards('atk3', (face) => once(8, 70, slash(face, SWINGS.atk3))),
  ...towards('slash', (face) => once(3, 80, slash(face, SWINGS.atk1, 0))),
  ...towards('claws', (face) => once(8, 70, claws(face, '#ff5a3a'))),

  // Flashes on a unit that is hit
  hit: once(4, 100, hitStar('#ffb13d', 0.5)),
  soul: once(10, 75, departingSoul),
  dust: once(8, 60, dust),

  // Effects of skills that hit the ground
  swordrain: once(10, 60, fallingSword(SKY, 180, 0.4)),
  icespikes: once(9, 65, iceSpikes),
  flames: once(6, 60, flicker),
  firering: once(9, 70, fireRing),
  inferno: once(6, 100, inferno),
  thunder: once(7, 55, lightning(272, 0.75)),
  // Effects of skills that appear at each affected unit
  skybolt: once(9, 65, lightning(430, 1.45)),
  mark: once(4, 100, groundMark('#ff6a4a')),
  healing: once(9, 80, healing('#4fe08a')),

  // Objects that fall on an area. In the pictures they point down; the game rotates them if they come from the side.
  // The pictures of `meteor` contain its fall, while the game itself moves `plungingsword` down during the first half
  // second
  meteor: once(8, 55, meteor),
  plungingsword: once(12, 60, fallingSword(SKY, 0, 0.68)),

  // Projectiles of skills
  flyingsword: loop(4, 60, flyingSword('#5fd0ff')),
  fireball: loop(6, 60, fireball),
  firedragon: loop(6, 60, fireDragon),

  // Signs of harmful buffs above the unit's head
  buff_xuanyun: loop(8, 80, stunned),
  buff_meihuo: loop(12, 80, charmed),
  buff_zhimang: loop(8, 100, blinded),
  buff_jiaoxie: loop(8, 100, disarmed),
  buff_pojia: loop(8, 100, armourBroken),
  // Signs of harmful buffs in front of the unit's chest
  buff_liuxue: loop(10, 80, bleeding),
  buff_zhongdu: loop(12, 80, poisoned),
  // Signs of harmful buffs at the unit's feet
  buff_bingdong1: loop(8, 110, frozen),
  buff_zhuoshao: loop(8, 80, burning),

  // Bubbles of protective buffs around the unit's chest
  buff_hudun: loop(8, 100, shielded(SKY)),
  buff_tiebi: loop(8, 100, shielded('#ffa01e')),

  // Light and words that celebrate the hero's progress
  upgrade: once(10, 100, pillar(GOLD)),
  // Word above a hero who reaches a new level; the anchor is the hero's head
  upgradeword: once(12, 100, acclaim(GOLD, '升级')),
  powerup: once(10, 70, flare(GOLD, 340)),
  success: once(10, 90, triumph('成功')),
  tupochenggong: once(12, 90, ascent(GOLD, '突破成功')),
  // Light that moves once across the box of a finished task, with the anchor at the box's upper left corner, and light
  // along the experience bar, with the anchor at the middle of the bar's left end
  taskfinish: once(8, 80, sweep(GOLD, 300, 58)),
  expline: loop(8, 80, streamingLight('#7f6bff', 520, 19)),

  // A flash on an item's slot, and an item that dissolves into dust
  flash: once(6, 60, flash(GOLD)),
  recovery: once(8, 60, dissolve('#ffb85a')),

  // Light round the button that starts the game, and a shimmer on the plate with the combat power
  startgame: loop(14, 80, runningLight(BUTTON, GOLD, 2)),
  zjm_zhanDouLi: loop(14, 90, shimmer(GOLD, 220, 46)),

  // The word "activated" above a completed divine weapon
  wushangshenwu_2: once(10, 90, triumph('激活')),

  // A shrinking ring that the player must tap at the right moment
  guangquan1: loop(15, 100, closingRing),

  // Reflections and falling petals on the ponds of the forest
  pond: loop(16, 110, livelyPond),

  // Weather of some regions, which moves across their maps
  snowfall: loop(
    14,
    120,
    drifting({
      count: 22,
      colours: ['#ffffff', '#dcefff'],
      way: [40, 150],
      size: 4,
      shape: 'flake',
      sway: 10,
    }),
  ),
  embers: loop(
    14,
    110,
    drifting({
      count: 16,
      colours: ['#ffb04a', '#ff7a3a'],
      way: [30, -150],
      size: 6,
      shape: 'spark',
      sway: 12,
    }),
  ),
  fireflies: loop(
    16,
    130,
    drifting({
      count: 11,
      colours: ['#c8ffb0', '#8affd8'],
      way: [36, -30],
      size: 8,
      shape: 'spark',
      sway: 22,
    }),
  ),
  rainfall: loop(
    10,
    70,
    drifting({ count: 24, colours: ['#d8ecff'], way: [-50, 240], size: 3.4, shape: 'streak' }),
  ),
  sandstorm: loop(
    12,
    90,
    drifting({
      count: 16,
      colours: ['#fff0c0', '#e8b878'],
      way: [260, 30],
      size: 4,
      shape: 'streak',
    }),
  ),
  leaves: loop(
    16,
    120,
    drifting({
      count: 12,
      colours: ['#e8823a', '#ffc766', '#c8503a'],
      way: [80, 130],
      size: 5.4,
      shape: 'flake',
      sway: 24,
    }),
  ),

  // Spirit stone growing out of the ground
  spiritvein: loop(12, 110, spiritVein),

  // A sword of light that flies across the black curtain between two maps before the curtain opens
  change_scene: once(8, 60, cutThrough),
};

function towards(key: string, effect: (face: number) => Effect): Record<string, Effect> {
  return Object.fromEntries([0, 1, 2, 3, 4].map((face) => [`${key}_${face}`, effect(face)]));
}

function triumph(word: string): EffectPainter {
  const burst = flare(GOLD, 300);
  return (context, progress) => {
    burst(context, progress);
    const size = 62 * (1 + 0.6 * Math.max(0, 1 - progress * 4));
    writeWord(context, word, 0, size, GOLD, Math.min(1, progress * 6, (1 - progress) * 5));
  };
}
