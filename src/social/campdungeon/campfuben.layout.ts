// Package "campfuben": the list of bosses in the camp's dungeon, beside the chosen one.
import emblem from '@iconify-icons/game-icons/castle';
import { button, column, component, group, list, loader, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, Glass, glow, SideButton, shade, sheet } from '#layouts/kit';
import { Bar, body, bright, c, GoldButton, g, heading, PanelTop, Slot, title } from '#layouts/lib';

const Paper = sheet(g.lilac, emblem);

const chosen = pages('up', 'on');
const Seal = component({ w: 92, h: 40 })({
  frame: shape({ cover: true, fill: c.paper, line: c.red, lineWidth: 3, radius: 8, alpha: 0.92 }),
  word: heading('已击杀', { center: true, size: 22, color: c.red }),
});
const Lock = component({ w: 92, h: 40 })({
  plate: shape({ cover: true, fill: c.ink, radius: 8, alpha: 0.8 }),
  word: bright('未解锁', { center: true }),
});

export const CampFubenItem = button({ w: 112, h: 132 })({
  chosen,
  rim: shape({ cover: true, fill: chosen.pick([c.rim, c.bronze], { on: g.fire }), radius: 14, shadow: 6 }),
  well: shape({ cover: chosen.pick(3, { on: 5 }), fill: g.night, radius: 11 }),
  icon: loader({ center: 'x', y: 8, w: 96, h: 96 }),
  m_bar: Bar({ x: 8, right: 8, bottom: 8, h: 18 }),
  m_killed: Seal({ center: 'x', y: 44, rotation: -10 }),
  m_locked: Lock({ center: 'x', y: 44 }),
});

export const CampFubenRankItem = component({ w: 196, h: 26 })({
  m_txtName: bright('', { x: 0, center: 'y', w: 196 }),
});

export const CampFuben = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, right: 0, center: 'y', h: 1500, crop: true }),
  below: shade({ x: 0, right: 0, bottom: 260, h: 260 }),
  above: duskAbove(190, 80),
  m_panelTop: PanelTop(),
  name: title('黑暗深渊', { x: 84, y: 36, size: 26, spacing: 0 }),
  m_multiList: list(CampFubenItem, { x: 12, y: 128, w: 126, bottom: 346, gap: 10, virtual: true }),

  boss: group({ x: 136, right: 0, y: 128, bottom: 336 })({
    light: glow({ center: true, w: 560, h: 560, alpha: 0.5 }),
    m_figure: loader({ center: 'x', bottom: 96, w: 440, h: 440 }),
    m_seal: Seal({ center: 'x', bottom: 270, scale: 1.9, rotation: -12 }),
    m_ranks: column({ right: 12, y: 6, w: 220, pad: [8, 12], gap: 2, align: 'start' })({
      pane: Glass({ cover: true }),
      label: bright('伤害榜', { size: 22, color: c.pale }),
      m_ranklist: list(CampFubenRankItem, { w: 196, h: 84, gap: 3, selects: false }),
    }),
    m_btn_rank: SideButton('排行', { right: 16, y: 142, icon: 'resource/zhcn/i/chest7.png' }),
    m_btnHelp: SideButton('说明', { right: 16, y: 246, icon: 'resource/zhcn/p/main/master.png' }),
    state: column({ center: 'x', bottom: 8, gap: 8 })({
      m_txt_name: title('', { size: 36 }),
      hp: group({ w: 420, h: 28 })({
        m_bar: Bar({ cover: true }),
        m_txt_hp: bright('', { center: true }),
      }),
    }),
  }),

  sheet: Paper({ x: 0, right: 0, bottom: -30, h: 366 }),
  m_rankInfo: row({ center: 'x', bottom: 282, h: 40, gap: 8 })({
    label: heading('最后一击', { size: 22 }),
    m_txtJisha: body('', { size: 24, bold: true }),
  }),
  rewards: group({ x: 16, right: 16, bottom: 148, h: 126 })({
    word: heading('击杀后，每位成员可领取', { center: 'x', y: 0, size: 22 }),
    m_rewardlist: list(Slot, { x: 0, right: 0, y: 34, h: 88, flow: 'row', gap: 12, justify: 'center' }),
  }),
  m_txt_count: body('', { center: 'x', bottom: 108, size: 22, bold: true }),
  m_btn_enter: GoldButton('挑战', { center: 'x', bottom: 24, w: 300, h: 78 }),
});
