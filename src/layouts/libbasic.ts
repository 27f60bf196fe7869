// Package "libbasic": what every part of the game shows. Money by item number, and the fonts of combat numbers.
import gems from '@iconify-icons/game-icons/cut-diamond';
import coins from '@iconify-icons/game-icons/two-coins';
import { artFont } from '#engine/ui/layout';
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
