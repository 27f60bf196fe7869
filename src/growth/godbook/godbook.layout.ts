// Package "godbook": collection of gods as a wall of cards

import { button, component, group, list, loader, shape } from '#engine/ui/layout';
import { duskAbove, ownPower } from '#layouts/kit';
import { bright, c, g, PanelBg, PanelTop, rarity, title } from '#layouts/lib';

export { PanelBg as GodBookBg };

// ---- card frames by rarity, and their dark versions for gods that are not awakened
const frame = (rim: readonly [number, number], light: number) =>
  component({ w: 186, h: 250 })({
    rim: shape({ cover: true, fill: rim, radius: 14, shadow: 6 }),
    well: shape({ cover: 5, fill: g.night, radius: 10 }),
    light: shape({ cover: 5, fill: { color: light, from: 'center' }, alpha: 0.7 }),
  });
const awake = (level: keyof typeof rarity) => frame(rarity[level], rarity[level][0]);
/** Frame of a god that is not awakened: darkened, with the colours still visible. */
const asleep = (level: keyof typeof rarity) =>
  component({ w: 186, h: 250 })({
    frame: awake(level)({ cover: true }),
    night: shape({ cover: true, fill: c.night, radius: 14, alpha: 0.45 }),
  });
export const quality_1 = awake(1);
export const quality_2 = awake(2);
export const quality_3 = awake(3);
export const quality_4 = awake(4);
export const quality_5 = awake(5);
export const quality_6 = awake(6);
export const quality_7 = awake(7);
export const quality_1_gray = asleep(1);
export const quality_2_gray = asleep(2);
export const quality_3_gray = asleep(3);
export const quality_4_gray = asleep(4);
export const quality_5_gray = asleep(5);
export const quality_6_gray = asleep(6);
export const quality_7_gray = asleep(7);

/** Mark with the rarity in the corner of a card. */
const mark = (level: keyof typeof rarity, word: string) =>
  component({ w: 44, h: 44 })({
    disc: shape({ cover: true, fill: rarity[level], line: [c.white, c.bronze], lineWidth: 2, round: true }),
    word: title(word, { center: true, size: 24, edgeWidth: 4, spacing: 0 }),
  });
export const rare_1 = mark(1, '凡');
export const rare_2 = mark(2, '良');
export const rare_3 = mark(3, '灵');
export const rare_4 = mark(4, '玄');
export const rare_5 = mark(5, '仙');
export const rare_6 = mark(6, '神');
export const rare_7 = mark(7, '圣');

const levels = group({ right: 8, y: 8, w: 62, h: 34 })({
  ground: shape({ cover: true, fill: c.night, line: c.gold, radius: 17, alpha: 0.9 }),
});
export const GodBookItem = button({ w: 186, h: 250 })({
  m_bg: loader({ cover: true }),
  m_icon: loader({ x: 6, right: 6, y: 6, bottom: 6 }),
  foot: shape({ x: 5, right: 5, bottom: 5, h: 44, fill: c.night, radius: 10, alpha: 0.85 }),
  m_rare: loader({ x: 6, y: 6, w: 44, h: 44 }),
  m_levels: levels,
});
/** Name of a god and its level, drawn above the card and scrolled together with it. */
export const GodBookName = component({ w: 186, h: 250 })({
  m_txt_name: bright('', { center: 'x', bottom: 13, size: 24 }),
  m_txt_level: bright('', { right: 8, w: 62, y: 13, textAlign: 'center', color: c.pale }),
});

const wall = { center: 'x', y: 214, bottom: 24, w: 586, flow: 'wrap', gap: 14 } as const;
export const GodBook = component({ w: 640, h: 1136 })({
  m_panelBg: PanelBg({ cover: true }),
  heaven: loader({ x: 0, right: 0, y: -80, bottom: 0, crop: true, url: 'resource/zhcn/p/godbook/bg.jpg' }),
  above: duskAbove(190, 80),
  m_panelTop: PanelTop(),
  name: title('天书', { x: 90, y: 30 }),
  power: ownPower({ center: 'x', y: 126 }),
  m_list: list(GodBookItem, { ...wall, selects: false }),
  m_txtlist: list(GodBookName, { ...wall, touch: false }),
});
