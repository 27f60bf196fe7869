// Package "vipcard": three rotating cards
import { component, group, holder, loader, pages, row, shape } from '#engine/ui/layout';
import { footTabs, Glass, scenic, shade } from '#layouts/kit';
import { bright, c, GoldButton, g, Tab, title } from '#layouts/lib';

// ---- front of each card, by the number of the card
const face = (index: number, name: string) =>
  component({ w: 372, h: 600 })({
    picture: loader({ cover: true, url: `resource/zhcn/p/vipcard/card${index}.png` }),
    name: title(name, { center: 'x', y: 286, size: 50 }),
  });
const Lotus = face(0, '青莲卡');
const Moon = face(1, '皓月卡');
const Dragon = face(2, '金龙卡');
const Empty = face(3, '敬请期待');

export { Dragon as '2_bg', Empty as '3_bg', Lotus as '0_bg', Moon as '1_bg' };

export const VipCardItem = component({ w: 372, h: 600, pivot: [0.5, 0.5], opaque: true })({
  m_bg: loader({ cover: true, url: 'ui://vipcard/3_bg' }),
  m_effect: holder({ x: 186, y: 180, w: 1, h: 1 }),
  m_txtExplain: bright('', { x: 24, right: 24, y: 354, h: 136, size: 22, leading: 0, wrap: true, textAlign: 'center' }),
  m_btnGet: GoldButton('', { center: 'x', bottom: 26, w: 240, h: 78 }),
  m_got: group({ center: 'x', bottom: 28, w: 140, h: 58, show: false })({
    frame: shape({ cover: true, line: c.pale, lineWidth: 4, radius: 10, rotation: -8 }),
    word: bright('已领取', { center: true, size: 26, color: c.pale, rotation: -8 }),
  }),
});

export const Cards = component({ w: 640, h: 1000 })({
  m_item_0: VipCardItem({ x: 134, y: 248 }),
  m_item_1: VipCardItem({ x: 306, y: 248, scale: 0.8 }),
  m_item_2: VipCardItem({ x: -42, y: 248, scale: 0.8 }),
});

const tab = pages('lotus', 'moon', 'dragon');
const dot = pages('first', 'second', 'third');
const pageDot = (isOn: ReturnType<typeof dot.is>) =>
  group({ w: 22, h: 22 })({
    plain: shape({ cover: 4, fill: c.night, line: c.rim, lineWidth: 2, round: true }),
    on: shape({ cover: true, fill: g.gold, line: c.white, lineWidth: 2, round: true, show: isOn }),
  });

export const VipCard = component({ w: 640, h: 1136 })({
  m_c1: tab,
  m_dots: dot,
  ...scenic('特权卡', { y: -160, bottom: 0, url: 'resource/zhcn/p/vipcard/bg.jpg' }),
  promise: group({ center: 'x', y: 136, w: 420, h: 60 })({
    pane: Glass({ cover: true }),
    words: bright('每日登录，好礼相赠', { center: true, size: 28, color: c.pale }),
  }),
  below: shade({ x: 0, right: 0, bottom: 0, h: 460 }),
  m_cards: Cards({ x: 0, y: 0 }),
  dots: row({ center: 'x', y: 872, gap: 16 })({
    one: pageDot(dot.is('first')),
    two: pageDot(dot.is('second')),
    three: pageDot(dot.is('third')),
  }),
  hint: group({ center: 'x', bottom: 130, w: 420, h: 56 })({
    pane: Glass({ cover: true }),
    words: bright('左右滑动，查看更多特权', { center: true, size: 22 }),
  }),
  tabs: footTabs({
    m_btn0: Tab('青莲', { turns: tab.is('lotus'), w: 180 }),
    m_btn1: Tab('皓月', { turns: tab.is('moon'), w: 180 }),
    m_btn2: Tab('金龙', { turns: tab.is('dragon'), w: 180 }),
  }),
});
