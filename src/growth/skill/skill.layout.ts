// Package "skill": skills, meridians and divine weapons

import arrow from '@iconify-icons/game-icons/plain-arrow';
import emblem from '@iconify-icons/game-icons/spell-book';
import { button, column, component, group, holder, icon, list, loader, numbered, pages, row, shape } from '#engine/ui/layout';
import { disc, footTabs, Glass, glow, Power, scenic, sheet } from '#layouts/kit';
import { body, bright, c, GoldButton, g, heading, JadeButton, RedDot, small, Tab, title } from '#layouts/lib';

const Paper = sheet(g.sky, emblem);

const tab = pages('skills', 'meridians', 'weapons');
const chosen = pages('up', 'on');

// ---- buttons that select a skill, a meridian or a weapon
const plate = {
  cover: true,
  fill: chosen.pick(g.night, { on: g.gold }),
  line: g.rim,
  lineWidth: chosen.pick(2, { on: 4 }),
  radius: 14,
} as const;
export const SkillItem = button({ w: 112, h: 138 })({
  chosen,
  ground: shape({ ...plate, shadow: 4 }),
  icon: loader({ center: 'x', y: 8, w: 76, h: 76 }),
  title: bright('', { center: 'x', y: 84, w: 104, textAlign: 'center' }),
  m_txtLevel: bright('', { center: 'x', y: 109, w: 104, textAlign: 'center', size: 18 }),
});
export const JingmaiItem = button({ w: 76, h: 104 })({
  chosen,
  ground: shape(plate),
  icon: loader({ center: 'x', y: 6, w: 64, h: 64 }),
  m_txtName: bright('', { center: 'x', bottom: 5, w: 74, textAlign: 'center' }),
  m_steak: RedDot({ right: -2, y: -2 }),
});
export const CollectItem = button({ w: 84, h: 84 })({
  chosen,
  ground: shape(plate),
  icon: loader({ cover: 8 }),
});

// ---- the points of a meridian
const node = pages('dark', 'lit');
export const JingmaiNode = component({ w: 28, h: 28 })({
  m_state: node,
  disc: shape({
    cover: 2,
    fill: node.pick(g.night, { lit: g.fire }),
    line: node.pick(c.rim, { lit: c.white }),
    lineWidth: 2,
    round: true,
  }),
});
export const JingmaiLine = component({ w: 80, h: 6, pivot: [0, 0.5] })({
  m_state: node,
  thread: shape({ cover: true, fill: node.pick(0x5a6f8f, { lit: c.gold }), radius: 3 }),
});
export const Jingmaidian = component({ w: 420, h: 460 })({
  m_picture: loader({ x: 0, y: 0, w: 420, h: 460 }),
  ...numbered('m_line', 1, 6, () => JingmaiLine({ touch: false })),
  ...numbered('m_node', 0, 6, () => JingmaiNode({ touch: false })),
});

// ---- the parts (clues) around a divine weapon
const CLUE = 88;
export const ClueItem = button({ w: CLUE, h: CLUE })({
  m_gray: shape({ cover: true, fill: g.night, line: c.rim, lineWidth: 3, round: true, shadow: 6, alpha: 0.9 }),
  m_light: shape({ cover: true, fill: g.fire, line: c.white, lineWidth: 3, round: true, shadow: 6 }),
  m_frame: shape({ cover: -7, line: c.live, lineWidth: 4, round: true }),
  title: bright('', { center: true, w: 78, textAlign: 'center', size: 18 }),
  m_red: RedDot({ right: 2, y: 2 }),
});
const RING = 440;
const onRing = (index: number) => {
  const angle = ((index - 1.5) * Math.PI) / 3;
  const radius = (RING - CLUE) / 2;
  return { x: Math.round(radius * (1 + Math.cos(angle))), y: Math.round(radius * (1 + Math.sin(angle))) };
};
export const CluesInfo = component({ w: RING, h: 540 })({
  ring: shape({ x: 44, y: 44, w: RING - 88, h: RING - 88, line: c.gold, lineWidth: 3, round: true, alpha: 0.6 }),
  ...numbered('m_item', 0, 5, (index) => ClueItem(onRing(index))),
  m_line: group({ x: 0, right: 0, bottom: 0, h: 84 })({
    pane: Glass({ cover: true }),
    m_txtClue: bright('', { center: 'x', y: 8, size: 24, color: c.pale }),
    m_txtClueDesc: bright('', { center: 'x', y: 44, w: RING - 24, textAlign: 'center' }),
  }),
});
export const SupremeInfo = component({ w: RING, h: 560 })({
  caption: row({ center: 'x', y: RING + 14, h: 72, gap: 14 })({
    m_txt_supremeName: loader({ w: 200, h: 64 }),
    stage: group({ w: 84, h: 40 })({
      pane: Glass({ cover: true }),
      level: row({ center: true, gap: 2 })({ m_txt_supremeLevel: bright('1', { size: 24, color: c.pale }), word: bright('级') }),
    }),
  }),
});
export const SupremeAttribute = component({ w: 284, h: 32 })({ m_txt: body('', { x: 0, center: 'y', w: 284, size: 22, markup: true }) });

// ---- the whole screen of skills, meridians and weapons
const half = { x: 18, size: 22, leading: 4 } as const;
const price = { size: 24, bold: true } as const;
const coin = () => loader({ w: 32, h: 32, url: 'ui://libbasic/10201' });
const towards = () => icon(arrow, { w: 36, h: 36, color: c.good, rotation: 270 });
const sheetHeight = tab.pick(462, { meridians: 330, weapons: 330 });

export const Skill = component({ w: 640, h: 1136 })({
  m_c1: tab,
  ...scenic('技能', { y: -230, h: 1240, url: 'resource/zhcn/p/skill/bg.jpg' }),

  // Area of the hero, which ends at the sheet of paper. The sheet is higher on tablets.
  hero: group({ x: 0, right: 0, y: 96, bottom: 540, maxH: 500, show: tab.is('skills') })({
    // Feet of the hero, on the round floor where the hero shows the skill.
    m_stage: holder({ x: 320, bottom: 47, w: 1, h: 1 }),
    texts: group({ x: 60, right: 60, y: 16, h: 104 })({
      pane: Glass({ x: 40, right: 0, y: 0, bottom: 0 }),
      disc: shape({ x: 0, center: 'y', w: 116, h: 116, ...disc }),
      m_icon: loader({ x: 13, center: 'y', w: 90, h: 90 }),
      m_txtName: title('', { x: 134, y: 8 }),
      m_txtDesc: bright('', { x: 134, y: 60, w: 370, size: 22 }),
    }),
  }),

  meridian: group({ cover: true, show: tab.is('meridians') })({
    light: glow({ center: 'x', bottom: 430, w: 560, h: 520 }),
    m_jingmaidian: Jingmaidian({ center: 'x', bottom: 452 }),
    // Declared after the body and thus drawn in front of it, because on tablets the head reaches up to this list.
    m_jiangmaiList: list(JingmaiItem, { center: 'x', y: 120, w: 622, h: 108, flow: 'row', gap: 2 }),
    names: group({ right: 14, bottom: 640, w: 62, h: 220 })({
      pane: Glass({ cover: true }),
      m_txtName2: bright('', { center: true, size: 26, color: c.pale, textAlign: 'center' }),
    }),
  }),

  weapon: group({ cover: true, show: tab.is('weapons') })({
    light: glow({ x: 110, y: 112, w: 440, h: 440 }),
    m_center: loader({ x: 220, y: 222, w: 220, h: 220 }),
    m_cluesinfo: CluesInfo({ x: 110, y: 112, bottom: 452, maxH: 540 }),
    m_supremeInfo: SupremeInfo({ x: 110, y: 112, touch: false }),
    m_collectlist: list(CollectItem, { x: 14, y: 120, w: 84, h: 540, gap: 6 }),
  }),

  sheet: Paper({ x: 0, right: 0, bottom: 90, h: sheetHeight }),
  m_zdl: Power({ center: 'x', bottom: tab.pick(520, { meridians: 388, weapons: 388 }) }),

  skills: column({ center: 'x', bottom: 110, gap: 16, show: tab.is('skills') })({
    m_list: list(SkillItem, { w: 592, h: 142, flow: 'row', gap: 8, justify: 'center' }),
    levels: row({ gap: 12 })({
      now: group({ w: 264, h: 108 })({
        ground: shape({ cover: true, fill: [c.white, c.paper], line: c.rim, radius: 12 }),
        m_txtLevel1: heading('', { x: 18, y: 14, size: 24 }),
        m_txtAttr1: body('', { x: 18, y: 58, w: 236, size: 22 }),
      }),
      m_arrow: towards(),
      m_next: group({ w: 264, h: 108 })({
        ground: shape({ cover: true, fill: g.better, line: c.good, radius: 12 }),
        m_txtLevel2: heading('', { x: 18, y: 14, size: 24, color: c.good }),
        m_txtAttr2: body('', { x: 18, y: 58, w: 236, size: 22, color: c.good, bold: true }),
      }),
    }),
    prices: row({ gap: 24 })({
      one: column({ gap: 6 })({
        price: row({ h: 36, gap: 8 })({ coin: coin(), m_txtMoney1: body('', price) }),
        m_btnLevelup: JadeButton('升级', { w: 272 }),
      }),
      all: column({ gap: 6 })({
        price: row({ h: 36, gap: 8 })({ coin: coin(), m_txtMoney2: body('', price) }),
        m_btnOneKey: GoldButton('一键升级', { w: 272 }),
      }),
    }),
  }),

  course: column({ center: 'x', bottom: 110, h: 250, justify: 'center', gap: 12, show: tab.is('meridians') })({
    levels: row({ gap: 12 })({
      now: group({ w: 264, h: 104 })({
        ground: shape({ cover: true, fill: [c.white, c.paper], line: c.rim, radius: 12 }),
        label: small('当前属性', { x: 18, y: 8 }),
        m_txtCur: body('', { ...half, y: 40 }),
      }),
      m_arrow2: towards(),
      m_nextStep: group({ w: 264, h: 104 })({
        ground: shape({ cover: true, fill: g.better, line: c.good, radius: 12 }),
        label: small('下一级', { x: 18, y: 8 }),
        m_txtNext: body('', { ...half, y: 40, color: c.good, bold: true }),
      }),
    }),
    m_cost: row({ h: 44, gap: 8 })({
      label: small('消耗', { size: 22 }),
      m_costIcon: loader({ w: 40, h: 40 }),
      m_txtCost: body('', { size: 24, bold: true }),
    }),
    m_btnLevelUp2: GoldButton('提 升', { w: 280 }),
    m_txtMax: heading('已全部打通', { size: 28 }),
  }),

  forge: group({ x: 34, right: 34, bottom: 106, h: 270, show: tab.is('weapons') })({
    m_prolist: list(SupremeAttribute, { x: 0, y: 0, w: 572, h: 128, flow: 'wrap' }),
    m_txtCost2: body('', { center: 'x', bottom: 80, size: 22, markup: true }),
    m_txtWeaponMax: heading('已达到最大等级', { center: 'x', bottom: 80, color: c.good }),
    m_btn_jiesuo: JadeButton('解锁', { center: 'x', bottom: 4, w: 280 }),
    m_btn_jihuo: GoldButton('激活', { center: 'x', bottom: 4, w: 280 }),
  }),

  tabs: footTabs({
    m_btn1: Tab('技能', { turns: tab.is('skills'), w: 180 }),
    m_btn2: Tab('经脉', { turns: tab.is('meridians'), w: 180 }),
    m_btn3: Tab('神武', { turns: tab.is('weapons'), w: 180 }),
  }),
});
