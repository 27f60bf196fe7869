// Frames of popups, whose looks tell the subject at a glance. Each has a title bar 70 high, like the plain frame.
import talk from '@iconify-icons/game-icons/conversation';
import skull from '@iconify-icons/game-icons/fanged-skull';
import flame from '@iconify-icons/game-icons/flame';
import hourglass from '@iconify-icons/game-icons/hourglass';
import lotus from '@iconify-icons/game-icons/lotus-flower';
import muscle from '@iconify-icons/game-icons/muscle-up';
import chest from '@iconify-icons/game-icons/open-treasure-chest';
import cup from '@iconify-icons/game-icons/trophy-cup';
import { component, group, icon, row, shape } from '#engine/ui/layout';
import { crest, crested, glow } from '../kit';
import { c, g, Rays } from '../lib';

/** Frame of the popup that appears after the hero's death. */
export const FallenBg = crested(skull, g.slate, g.steel);
/** Frame of popups about other players. */
export const PeopleBg = crested(talk, g.forest, g.mint);
/** Frame of popups with rankings. */
export const FameBg = crested(cup, g.lacquer, g.straw);
/** Frame of popups with the times of activities. */
export const HoursBg = crested(hourglass, g.midnight, g.sky);
/** Frame of the popup with the furnace, which melts old equipment. */
export const FurnaceBg = crested(flame, g.wood, g.clay);
/** Frame of popups with hints on how to get stronger. */
export const StrengthBg = crested(muscle, g.teal, g.mint);

/** Frame of popups with rewards: red lacquer and gold, with a burst of light behind it. */
export const RewardBg = component({ w: 560, h: 400 })({
  rays: Rays({ center: 'x', y: -250, scale: 1.2 }),
  light: glow({ center: 'x', y: -170, w: 620, h: 340 }),
  rim: shape({ cover: true, fill: g.gold, line: c.pale, lineWidth: 2, radius: 30, shadow: 20 }),
  lacquer: shape({ cover: 7, fill: g.red, radius: 24 }),
  paper: shape({ x: 18, y: 76, right: 18, bottom: 18, fill: g.ready, line: c.gold, lineWidth: 3, radius: 18 }),
  shine: glow({ x: 40, right: 40, y: 80, h: 150 }),
  ends: shape({ x: -22, right: -22, y: 14, h: 56, fill: c.wine, line: c.bronze, lineWidth: 2, radius: 8 }),
  ribbon: shape({ x: -4, right: -4, y: 4, h: 62, fill: g.red, line: g.rim, lineWidth: 4, radius: 12, shadow: 8 }),
  crest: crest(chest, g.red),
});

const roller = (place: Parameters<typeof group>[0]) =>
  group({ x: -20, right: -20, h: 40, ...place })({
    knobs: shape({ x: 0, right: 0, y: 5, h: 30, fill: g.gold, line: c.umber, lineWidth: 2, radius: 12 }),
    wood: shape({ x: 20, right: 20, y: 0, bottom: 0, fill: g.wood, line: c.umber, lineWidth: 2, radius: 10, shadow: 8 }),
    gloss: shape({ x: 30, right: 30, y: 6, h: 7, fill: c.white, radius: 4, alpha: 0.25 }),
  });
/** Frame of popups with long texts: a scroll between two rollers. */
export const ScrollBg = component({ w: 560, h: 400 })({
  silk: shape({ x: 6, right: 6, y: 0, bottom: 0, fill: g.wine, shadow: 18 }),
  hem: shape({ x: 14, right: 14, y: 0, bottom: 0, fill: c.gold }),
  paper: shape({ x: 17, right: 17, y: 0, bottom: 0, fill: g.straw }),
  head: shape({ x: 17, right: 17, y: 0, h: 78, fill: g.wine }),
  line: shape({ x: 17, right: 17, y: 78, h: 3, fill: c.gold }),
  flower: icon(lotus, { center: 'x', bottom: 30, w: 260, h: 260, color: c.bronze, alpha: 0.08 }),
  above: roller({ y: -32 }),
  below: roller({ bottom: -22 }),
});

const STRIPES = 10;
/** Frame of popups that sell something: a market stand under its awning. */
export const MarketBg = component({ w: 560, h: 400 })({
  posts: shape({ x: 8, right: 8, y: 20, bottom: 0, fill: g.wood, line: c.umber, lineWidth: 3, radius: 14, shadow: 18 }),
  paper: shape({ x: 24, right: 24, y: 60, bottom: 22, fill: g.card, line: c.rim, lineWidth: 2, radius: 10 }),
  awning: row({ x: -14, right: -14, y: -34, h: 118 })(
    Object.fromEntries(
      Array.from({ length: STRIPES }, (_, index) => [
        `stripe${index}`,
        shape({ grow: 1, h: 118, fill: index % 2 ? [c.white, c.sand] : g.red, radius: 22, shadow: 5 }),
      ]),
    ),
  ),
  pole: shape({ x: -20, right: -20, y: -42, h: 20, fill: g.gold, line: c.umber, lineWidth: 2, radius: 10 }),
  sign: shape({ center: 'x', y: 0, w: 330, h: 64, fill: g.wood, line: g.rim, lineWidth: 4, radius: 14, shadow: 8 }),
});
