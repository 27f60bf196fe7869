// Package "sevendaytarget": targets for a hero's first days
import cloud from '@iconify-icons/game-icons/fluffy-cloud';
import star from '@iconify-icons/game-icons/round-star';
import { button, column, component, group, holder, icon, list, loader, type Paint, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, glow, goal, goalButtons, goalRewards, shade, sheet, ToLeft, ToRight } from '#layouts/kit';
import { Bar, body, bright, CloseButton, c, g, heading, PanelTop, Slot, Tab, title } from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

/** A target on a cloud, with its points in a star. */
export const TargetItem = component({ w: 608, h: 138 })({
  m_state: goal,
  ground: shape({
    cover: true,
    fill: goal.pick([c.white, 0xd6ebfa], { ready: g.ready }),
    line: goal.pick<Paint, Paint>([c.white, 0x7fb4da], { ready: c.gold }),
    lineWidth: 4,
    radius: 50,
    shadow: 8,
  }),
  light: glow({ x: 4, y: 4, w: 130, h: 130, show: goal.is('ready') }),
  star: icon(star, { x: 14, y: 10, w: 112, h: 112, color: c.gold, edge: c.umber }),
  m_txtProgress: bright('', { x: 20, y: 58, w: 100, size: 20, textAlign: 'center', edge: c.umber }),
  m_txtName: heading('', { x: 142, y: 10, w: 420, size: 24 }),
  m_list: goalRewards({ x: 140, y: 44, w: 270 }),
  ...goalButtons(54, 26),
});

const state = pages('closed', 'opened');
/** A box on the bar of points. Its title is the number of points that it needs. */
export const TargetBox = button({ w: 84, h: 96 })({
  m_state: state,
  m_closed: loader({ center: 'x', y: 0, w: 72, h: 72, url: 'resource/zhcn/i/chest7.png', show: state.is('closed') }),
  m_opened: loader({ center: 'x', y: 0, w: 72, h: 72, url: 'resource/zhcn/i/chest1.png', show: state.is('opened') }),
  pill: shape({ center: 'x', bottom: 0, w: 64, h: 28, fill: g.red, line: c.pale, radius: 14 }),
  title: bright('', { center: 'x', bottom: 1, size: 20 }),
});

const Sky = sheet([0x9fd4f4, 0x4a86c4], cloud, c.white);
export const SevenDayTarget = component({ w: 640, h: 1136 })({
  picture: loader({ x: 0, y: -80, right: 0, h: 520, crop: true, url: 'resource/loading_new.jpg' }),
  above: duskAbove(150, 80),
  below: shade({ x: 0, y: 180, right: 0, h: 180 }),
  m_panelTop: PanelTop(),
  // The companion that this week's boxes give
  m_figure: holder({ x: 535, y: 308, w: 1, h: 1 }),
  words: column({ x: 24, y: 206, gap: 2, align: 'start' })({
    name: title('七日目标', { size: 50 }),
    m_txtPromise: bright('', { size: 24, color: c.pale }),
  }),
  sheet: Sky({ x: 0, right: 0, y: 322, bottom: 0 }),
  points: group({ x: 22, right: 22, y: 344, h: 106 })({
    m_bar: Bar({ x: 66, right: 10, y: 46 }),
    total: shape({
      x: 0,
      y: 18,
      w: 80,
      h: 80,
      fill: g.gold,
      line: [c.white, c.bronze],
      lineWidth: 3,
      round: true,
      shadow: 6,
    }),
    m_txtScore: bright('0', { x: 0, y: 26, w: 80, size: 30, textAlign: 'center', edge: c.umber }),
    unit: bright('积分', { x: 0, y: 62, w: 80, size: 18, textAlign: 'center', edge: c.umber }),
    boxes: row({ x: 96, right: 0, y: 6, justify: 'around' })({
      m_box0: TargetBox(),
      m_box1: TargetBox(),
      m_box2: TargetBox(),
      m_box3: TargetBox(),
    }),
  }),
  days: row({ center: 'x', y: 464, gap: 0 })({
    m_btnLeft: ToLeft(),
    m_tab: list(Tab, { w: 484, h: 64, flow: 'row', gap: 8 }),
    m_btnRight: ToRight(),
  }),
  m_list: list(TargetItem, { x: 16, right: 16, y: 544, bottom: 0, gap: 12, virtual: true }),
});

export const SevenDayReward = component({ w: 480, h: 320 })({
  m_tipsBg: RewardBg({ cover: true }),
  name: title('宝箱奖励', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_txt_txt: body('', { center: 'x', y: 96, markup: true }),
  m_list: list(Slot, { center: 'x', y: 160, h: 88, flow: 'row', gap: 12 }),
});
