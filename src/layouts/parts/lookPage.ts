// Page for the hero's outfits, weapon skins or magic treasures. Each of the three has its own package.

import { button, type Children, component, group, holder, type icon, list, loader, type Paint, row, shape } from '#engine/ui/layout';
import { choice, duskAbove, Glass, glow, ownPower, sheet } from '../kit';
import { body, bright, c, GoldButton, g, PanelTop, RedDot, Slot, title } from '../lib';

export const LookItem = button({ w: 106, h: 106 })({
  ...choice,
  m_itemSlot: Slot({ center: true }),
  m_state: shape({ x: 9, right: 9, bottom: 9, h: 26, fill: c.night, alpha: 0.75 }),
  m_huanhuazhong: bright('使用中', { center: 'x', bottom: 8, color: c.live }),
  m_badgeIcon: RedDot({ right: 0, y: 0 }),
});
export const LookAttribute = component({ w: 260, h: 34 })({
  pill: shape({ x: 6, right: 6, y: 0, bottom: 0, fill: c.white, radius: 17, alpha: 0.6 }),
  m_txtShuxing: body('', { center: true, size: 22, bold: true, markup: true }),
});
export const LookStage = component({ h: 44, flow: 'row', align: 'center', pad: [0, 20], gap: 4 })({
  ground: Glass({ cover: true }),
  m_txtStage: bright('1', { size: 26, color: c.pale }),
  word: bright('阶', { size: 24 }),
});
export const LookBg = component({ w: 640, h: 1136 })({
  m_loaderBg: loader({ x: 0, right: 0, y: -150, bottom: 200, crop: true }),
  above: duskAbove(190, 80),
});

/** Colours of the cabinet in which the outfits, weapons or treasures stand, with a board under each row. */
export interface Cabinet {
  paper: Paint;
  velvet: Paint;
  sign: Parameters<typeof icon>[0];
}
const board = (y: number) => ({
  [`board${y}`]: shape({ x: -6, right: -6, y, h: 12, fill: g.gold, line: c.umber, radius: 5, shadow: 8 }),
});

/** Creates the page. `buttons` are beside the golden button that puts the selected outfit, weapon or treasure on. */
export const lookPage = <const Sides extends Children, const Buttons extends Children>(
  name: string,
  { paper, velvet, sign }: Cabinet,
  sides: Sides,
  buttons: Buttons,
) =>
  component({ w: 640, h: 1136 })({
    m_panelBg: LookBg({ cover: true }),
    m_panelTop: PanelTop(),
    name: title(name, { x: 90, y: 30 }),
    stage: group({ x: 0, right: 0, y: 112, bottom: 466 })({
      light: glow({ center: 'x', bottom: 0, w: 560, h: 520 }),
      m_figure: holder({ center: 'x', bottom: 88, w: 1, h: 1, scale: 1.5 }),
      heading: row({ center: 'x', y: 12, h: 50, gap: 12, align: 'center' })({
        plaque: row({ h: 50, pad: [0, 26], align: 'center' })({
          pane: Glass({ cover: true }),
          m_txtName: bright('', { size: 28, color: c.pale }),
        }),
        m_stage: LookStage(),
      }),
      m_huanhuazhong: bright('使用中', { center: 'x', y: 70, size: 24, color: c.live }),
      ...sides,
    }),
    sheet: sheet(paper, sign)({ x: 0, right: 0, bottom: 0, h: 466 }),
    power: ownPower({ center: 'x', bottom: 434 }),
    m_shuxingList: list(LookAttribute, { center: 'x', bottom: 360, w: 530, h: 70, flow: 'wrap', gap: 2, touch: false }),
    cabinet: group({ x: 16, right: 16, bottom: 98, h: 256 })({
      velvet: shape({ cover: true, fill: velvet, line: g.rim, lineWidth: 4, radius: 18, shadow: 8 }),
      ...board(120),
      ...board(236),
    }),
    m_itemList: list(LookItem, { center: 'x', bottom: 116, w: 570, h: 222, flow: 'wrap', gap: 10 }),
    foot: row({ center: 'x', bottom: 26, gap: 16 })({
      ...buttons,
      m_btnUse: GoldButton('幻化', { w: 220 }),
    }),
  });
