// Package "sevenactivity": races of the opening week
import emblem from '@iconify-icons/game-icons/podium';
import { component, group, list, loader, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, GoalRow, Medal, shade, sheet } from '#layouts/kit';
import { body, bright, c, g, heading, PanelTop, RedDot, Slot, small, Tab, title } from '#layouts/lib';
import { stand } from '#layouts/parts/offers';

const Paper = sheet(g.midnight, emblem);

export { GoalRow as TargetItem };

const time = pages('ahead', 'running', 'over');
/**
 * Poster of a day's race. Today's has a golden frame. The posters are so low that the last five days fit on the screen.
 */
export const RaceItem = component({ w: 624, h: 146 })({
  m_time: time,
  poster: group({ x: 8, y: 6, w: 608, h: 136 })({
    frame: shape({ cover: -4, fill: time.pick(g.plate, { running: g.amber }), radius: 14, shadow: 6 }),
    m_picture: loader({ x: 0, right: 0, y: 0, h: 104, crop: true }),
    m_cover: shape({ x: 0, right: 0, y: 0, h: 104, fill: c.shade, alpha: 0.45, show: time.is('ahead') }),
    foot: shape({ x: 0, right: 0, bottom: 0, h: 36, fill: time.pick(g.card, { running: g.ready }), radius: 10 }),
    day: group({ x: 14, y: -4, w: 50, h: 100 })({
      cloth: shape({ cover: true, fill: time.pick(g.night, { running: g.red }), line: c.pale, radius: 8, shadow: 6 }),
      m_txtDay: bright('', { x: 10, y: 6, w: 30, size: 26, leading: 0, textAlign: 'center', wrap: true }),
    }),
    m_item: Slot({ right: 16, y: 6 }),
    m_badgeIcon: RedDot({ right: 4, bottom: 24 }),
    m_txtFirst: body('', { x: 18, bottom: 5, size: 20, bold: true }),
    m_txtEnd: body('', { right: 126, bottom: 6, size: 18, show: time.is('running') }),
    m_txtState: body('', { right: 18, bottom: 5, size: 20, bold: true }),
  }),
});

export const RankItem = component({ w: 608, h: 104 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 14, shadow: 4 }),
  m_medal: Medal({ x: 12, y: 18 }),
  m_txtRank: heading('', { x: 6, y: 36, w: 72, textAlign: 'center' }),
  names: row({ x: 86, y: 14, h: 32, gap: 8, align: 'center' })({
    m_txtName: heading('', { size: 24 }),
    m_vip: row({ h: 26, pad: [0, 8], gap: 2 })({
      pill: shape({ cover: true, fill: g.amber, radius: 13 }),
      word: bright('V', { size: 18, edge: c.umber }),
      m_txtVip: bright('', { size: 18, edge: c.umber }),
    }),
  }),
  m_txtValue: small('', { x: 86, y: 56, markup: true, size: 22 }),
  m_rewardList: list(Slot, { right: 12, y: 8, w: 280, h: 88, flow: 'row', gap: 8, justify: 'end', selects: false }),
});
export const GiftItem = component({ w: 298, h: 306 })({
  ...stand(g.jade),
  m_txtLeft: small('', { center: 'x', y: 204 }),
});

/**
 * Pages of the screen: the list of competitions, which only the opening week has, and the three tabs of a competition.
 */
export const page = pages('races', 'ranks', 'targets', 'gifts');
const detailed = (value: number) => ({ ranks: value, targets: value, gifts: value });

export const raceHead = (name: string) => ({
  m_c1: page,
  m_bg: shape({ x: 0, y: -80, right: 0, bottom: 0, fill: g.dream }),
  m_titlePicture: loader({ x: 0, right: 0, y: -80, h: page.pick(569, detailed(440)), crop: 'top' }),
  above: duskAbove(150, 80),
  below: shade({ x: 0, right: 0, y: page.pick(330, detailed(180)), h: page.pick(160, detailed(180)) }),
  m_panelTop: PanelTop(),
  name: title(name, { x: 84, y: 36, size: 26, spacing: 0 }),
  clock: row({ x: 20, y: page.pick(420, detailed(272)), h: 40, pad: [0, 16] })({
    pill: shape({ cover: true, fill: c.night, line: c.gold, radius: 20, alpha: 0.85 }),
    m_txtTime: bright('', { size: 22, color: c.live }),
  }),
});

export const raceTabs = {
  sheet: Paper({ x: 0, right: 0, y: 322, bottom: 0 }),
  m_tabList: list(Tab, { x: 16, right: 16, y: 342, h: 64, flow: 'row', gap: 8, justify: 'center' }),
  own: group({ x: 16, right: 16, y: 420, h: 76 })({
    plate: shape({ cover: true, fill: [c.jade, c.pine], line: [c.white, c.leaf], radius: 14 }),
    m_txtRank: bright('', { x: 20, y: 8, size: 22 }),
    m_txtValue: bright('', { right: 20, y: 8, size: 22, color: c.pale }),
    m_txtCondition: bright('', { x: 20, y: 42 }),
  }),
  m_rankList: list(RankItem, { x: 16, right: 16, y: 510, bottom: 0, gap: 10, virtual: true, selects: false, show: page.is('ranks') }),
  m_targetList: list(GoalRow, { x: 16, right: 16, y: 510, bottom: 0, gap: 12, virtual: true, show: page.is('targets') }),
  m_giftList: list(GiftItem, { x: 16, right: 16, y: 510, bottom: 0, flow: 'wrap', gap: 12, virtual: true, show: page.is('gifts') }),
};

export const SevenActivity = component({ w: 640, h: 1136 })({
  ...raceHead('开服活动'),
  // On tablets, the lower edge of the background picture is visible beside the list. This shade covers it.
  beneath: shape({ x: 0, right: 0, y: 489, h: 240, fill: { color: c.shade, from: 'top' }, show: page.is('races') }),
  m_raceList: list(RaceItem, { x: 8, right: 8, y: 470, bottom: 0, gap: 2, virtual: true, show: page.is('races') }),
  detail: group({ cover: true, show: page.is('ranks', 'targets', 'gifts') })(raceTabs),
});
