// Package "camp": the camp's mountain, and the choice of a camp
import { button, component, group, loader, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, Glass, glow } from '#layouts/kit';
import { bright, c, campColours, GoldButton, g, PanelTop, title } from '#layouts/lib';

/**
 * Picture of the mountain, as high as the longest phone and as wide as tablets, so that its buildings stay under their
 * buttons.
 */
const mountain = loader({ center: true, w: 900, h: 1500, url: 'resource/zhcn/p/camp/bg_01.jpg' });

/** Button of a building on the mountain, with its name. */
const Place = button({ w: 220, h: 196 })({
  board: row({ center: 'x', bottom: 0, h: 48, pad: [0, 20], align: 'center' })({
    wood: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 12, shadow: 8 }),
    title: bright('', { size: 26, color: c.pale, edge: c.wine }),
  }),
});
const at = (x: number, y: number) => ({ x: x - 110, y: y - 150 });

export const Camp = component({ w: 640, h: 1136 })({
  m_bg: mountain,
  places: group({ x: 0, center: 'y', w: 640, h: 1500 })({
    m_btn_0: Place('宗门大厅', at(320, 505)),
    m_btn_1: Place('宗门商城', at(132, 928)),
    m_btn_2: Place('福地洞天', at(132, 718)),
    m_btn_3: Place('黑暗深渊', at(508, 1138)),
    m_btn_4: Place('宗门福利', { ...at(320, 1300), show: false }),
    m_btn_5: Place('宗门领袖', at(508, 718)),
    m_btn_6: Place('宗门战争', at(132, 1138)),
    m_btn_7: Place('宗门神兽', at(508, 928)),
  }),
  above: duskAbove(170, 80),
  m_panelTop: PanelTop(),
  name: title('宗门', { x: 90, y: 30 }),
});

// ---- choice of a camp
const Recommended = component({ w: 92, h: 42 })({
  cloth: shape({ cover: true, fill: g.red, line: c.pale, radius: 10, shadow: 6 }),
  word: bright('推荐', { center: true, size: 24, edge: c.wine }),
});
const camp = pages('1', '2', '3');
export const CampCard = component({ w: 276, h: 590, pivot: [0.5, 0.5] })({
  m_camp: camp,
  rim: shape({ cover: true, fill: camp.pick(campColours[1], { 2: campColours[2], 3: campColours[3] }), radius: 14, shadow: 18 }),
  m_picture: loader({ cover: 8, crop: true }),
  m_selected: shape({ cover: -3, line: g.fire, lineWidth: 8, radius: 17 }),
  m_rewarded: Recommended({ x: -10, y: 18 }),
});
export const CampCards = component({ w: 640, h: 1000 })({
  m_item_0: CampCard({ x: 0, y: 226, scale: 0.85 }),
  m_item_2: CampCard({ x: 356, y: 226, scale: 0.8 }),
  m_item_1: CampCard({ x: 185, y: 226 }),
});
export const CampCreate = component({ w: 640, h: 1136 })({
  m_bg: mountain,
  dream: shape({ x: 0, right: 0, y: -80, bottom: 0, fill: g.dream, alpha: 0.72 }),
  m_panelTop: PanelTop(),
  page: group({ x: 0, center: 'y', w: 640, h: 1136 })({
    words: group({ x: 0, right: 0, y: 118, h: 100 })({
      name: title('选择宗门', { center: 'x', y: -6, size: 46 }),
      hint: bright('一入宗门，不可更改', { center: 'x', y: 60, size: 22 }),
    }),
    light: glow({ center: 'x', y: 190, w: 620, h: 680 }),
    m_tab: CampCards({ x: 0, y: 0 }),
    about: group({ x: 24, right: 24, y: 840, h: 146 })({
      plate: Glass({ cover: true }),
      m_txt_leader: bright('', { center: 'x', y: 14, size: 26, color: c.pale }),
      m_txt_des: bright('', { x: 22, right: 22, y: 54, size: 22, leading: 6, wrap: true, textAlign: 'center' }),
    }),
    m_btn_join: GoldButton('加入宗门', { center: 'x', y: 1016, w: 300, h: 76 }),
  }),
});
