// Package "libbasic": what every part of the game shows. Money by item number, and the fonts of combat numbers.
import { artFont, bar, component, loader, type Paint, shape } from '#engine/ui/layout';
import { bright, c } from './lib';

// ---- money, with the pictures of the items
const picture = (name: string) => component({ w: 68, h: 68 })({ picture: loader({ cover: true, url: `resource/zhcn/i/${name}.png` }) });
const Yuanbao = picture('ingot');
const Coin = picture('coin');
const Experience = picture('experience');
const Contribution = picture('contribution');
const Vitality = picture('vitality');
const Honour = picture('honour');

export { Coin as '10201', Contribution as '10401', Experience as '10301', Honour as '10701', Vitality as '10601', Yuanbao as '10101' };

/** A small counter of one kind of money. */
const counter = (id: string) =>
  component({ h: 38, flow: 'row', align: 'center', gap: 8, pad: [0, 16, 0, 4], opaque: true })({
    pill: shape({ cover: true, fill: c.night, line: c.bronze, radius: 19 }),
    icon: loader({ w: 32, h: 32, url: `ui://libbasic/${id}` }),
    m_txt_value: bright('0'),
  });
export const money_10101 = counter('10101');
export const money_10201 = counter('10201');
export const money_10301 = counter('10301');
export const money_10401 = counter('10401');
export const money_10601 = counter('10601');
export const money_10701 = counter('10701');

// ---- fonts of combat numbers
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

// ---- hit points over a unit's head: on the hero's side, against it, and of bosses. Many show at once, and resizing a shape
// is cheaper than cutting a bar
const hitPoints = (w: number, h: number, fill: Paint) =>
  component({ w, h })({
    rim: shape({ cover: true, fill: c.ink, radius: h / 2 }),
    m_points: shape({ x: 2, y: 2, w: w - 4, h: h - 4, fill, radius: h / 2 - 2 }),
  });
export const Mbar = hitPoints(72, 10, [0x8ef07a, 0x2f9e3f]);
export const Mbar1 = hitPoints(64, 10, [0xff9d7a, 0xd9402b]);
export const Mbar2 = hitPoints(130, 12, [0xffc46b, 0xe06a1b]);
/** How far the hero has got with gathering. */
export const TaskBar = bar({ w: 120, h: 10 })({
  rim: shape({ cover: true, fill: c.ink, radius: 5 }),
  bar: shape({ cover: 2, fill: [0xffe9a8, 0xe0a02b], radius: 3 }),
});
