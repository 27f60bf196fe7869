// Package "tower": a path of caves, and the five floors of one of them
import emblem from '@iconify-icons/game-icons/castle';
import { button, column, component, group, list, loader, pages, shape } from '#engine/ui/layout';
import { duskAbove, glow, shade, sheet, ToLeft, ToRight } from '#layouts/kit';
import { bright, c, GoldButton, g, heading, PanelTop, title } from '#layouts/lib';

const Paper = sheet(g.steel, emblem);

const stamp = (w: number) =>
  component({ w, h: 34 })({
    ground: shape({ cover: true, fill: g.red, line: c.pale, lineWidth: 2, radius: 8 }),
    word: bright('已通关', { center: true, size: 18 }),
  });

const chosen = pages('up', 'on');
/** A cave, with some space on both sides so that the first and the last one keep away from the edges. */
export const Dongtian = button({ w: 164, h: 150 })({
  chosen,
  m_next: glow({ center: 'x', w: 178, y: -24, bottom: -24 }),
  m_picture: loader({ center: 'x', y: -8, w: 130, h: 130 }),
  plate: shape({
    center: 'x',
    bottom: 0,
    w: 118,
    h: 36,
    fill: chosen.pick(g.night, { on: g.gold }),
    line: chosen.pick(c.rim, { on: c.white }),
    lineWidth: 2,
    radius: 10,
  }),
  title: bright('', { center: 'x', bottom: 5, size: 22 }),
  m_tongguan: stamp(76)({ center: 'x', y: 74, rotation: -8 }),
});

export const DongtianState = button({ w: 108, h: 204 })({
  ground: shape({ cover: true, fill: [c.sand, c.rim], line: c.rim, lineWidth: 2, radius: 12 }),
  m_noraml: shape({ cover: true, fill: g.plate, line: c.gold, lineWidth: 2, radius: 12 }),
  m_next: shape({ cover: -3, line: g.fire, lineWidth: 5, radius: 14, shadow: 10 }),
  light: glow({ center: 'x', bottom: -4, w: 130, h: 130, alpha: 0.7 }),
  m_head: loader({ center: 'x', bottom: 8, w: 92, h: 92 }),
  title: bright('', { center: 'x', y: 5, size: 20, leading: -1, textAlign: 'center', color: c.pale, edge: c.wine }),
  m_baoxiang: loader({ right: -4, bottom: -4, w: 54, h: 54, url: 'resource/zhcn/i/chest7.png' }),
  m_tongguan: shape({ x: 10, right: 10, bottom: 6, h: 32, fill: g.jade, line: c.white, radius: 10 }),
  m_txtState: bright('已通关', { center: 'x', bottom: 10, size: 20 }),
});

export const Tower = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, y: -80, right: 0, bottom: 280, crop: true, url: 'resource/zhcn/p/tower/bg.jpg' }),
  above: duskAbove(190, 80),
  m_panelTop: PanelTop(),
  name: title('通天塔', { x: 90, y: 30 }),
  path: group({ x: 0, right: 0, y: 116, bottom: 402 })({
    // The caves have their positions from the table, and overlap. The arrows are between their rows.
    caves: group({ x: 0, right: 0, center: 'y', h: 584 })({
      // The list reaches to the edge of the screen, where a part of the next cave is visible.
      m_dongtianList: list(Dongtian, { x: 0, y: 0, right: 0, bottom: 0, flow: 'row', gap: -97 }),
      m_btnLeft: ToLeft({ x: 4, y: 358 }),
      m_btnRight: ToRight({ right: 4, y: 358 }),
    }),
  }),
  below: shade({ x: 0, right: 0, bottom: 360, h: 80 }),
  sheet: Paper({ x: 0, right: 0, bottom: 0, h: 396 }),
  floors: column({ x: 0, right: 0, bottom: 26, h: 350, gap: 12 })({
    label: heading('洞天五重'),
    m_dongtianStateList: list(DongtianState, { w: 580, h: 204, flow: 'row', gap: 10, selects: false }),
    m_btnTiaozhan: GoldButton('挑战', { w: 260 }),
  }),
});
