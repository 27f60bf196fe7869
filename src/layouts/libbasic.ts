// Package "libbasic": what every part of the game shows. Money by item number, and the fonts of combat numbers.
import gems from '@iconify-icons/game-icons/cut-diamond';
import coins from '@iconify-icons/game-icons/two-coins';
import { artFont, bar, type Paint, shape } from '#engine/ui/layout';
import { c, thing } from './lib';

const Coin = thing(coins, c.gold);
const Yuanbao = thing(gems, 0x7fe3ff);

export { Coin as '10201', Yuanbao as '10101' };

const font = (name: string) => artFont(`resource/zhcn/font/${name}.json`);
export const normal = font('normal');
export const normal_m = font('normal_m');
export const normal_pet = font('normal_pet');
export const baoji = font('baoji');
export const heal = font('heal');
export const miss = font('miss');
export const zhongdu = font('zhongdu');
export const liuxue = font('liuxue');
export const shaozhuo = font('shaozhuo');

// ---- hit points over a unit's head: on the hero's side, against it, and of bosses
const hitPoints = (w: number, h: number, fill: Paint) =>
  bar({ w, h })({
    rim: shape({ cover: true, fill: c.ink, radius: h / 2 }),
    bar: shape({ cover: 2, fill, radius: h / 2 - 2 }),
  });
export const Mbar = hitPoints(72, 10, [0x8ef07a, 0x2f9e3f]);
export const Mbar1 = hitPoints(64, 10, [0xff9d7a, 0xd9402b]);
export const Mbar2 = hitPoints(130, 12, [0xffc46b, 0xe06a1b]);
