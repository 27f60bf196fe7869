// Package "itemuse": choice of a number of pieces to use or to buy
import { button, component, group, row, shape } from '#engine/ui/layout';
import { PriceButton } from '#layouts/kit';
import { body, CloseButton, c, GoldButton, g, heading, NumberSlider, PopupBg, power, Slot, small, title } from '#layouts/lib';

const upright = shape({ center: true, w: 6, h: 24, fill: c.white, radius: 2 });
const flat = shape({ center: true, w: 24, h: 6, fill: c.white, radius: 2 });
const plate = shape({ cover: 4, fill: g.jade, line: [c.white, c.leaf], lineWidth: 3, round: true, shadow: 5 });
const More = button({ w: 64, h: 64 })({ plate, upright, flat });
const Fewer = button({ w: 64, h: 64 })({ plate, flat });

const dialogue = (name: string, verb: string, Use: typeof GoldButton | typeof PriceButton) =>
  component({ w: 560, h: 610 })({
    m_tipsBg: PopupBg({ cover: true }),
    name: title(name, { center: 'x', y: 12 }),
    m_btnClose: CloseButton({ right: 4, y: 4 }),
    m_bg1: group({ x: 34, right: 34, y: 96, h: 132 })({
      ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 12 }),
      m_slot: Slot({ x: 20, y: 22 }),
      m_txt_name: heading('', { x: 128, y: 16, w: 344 }),
      m_txt_des: small('', { x: 128, y: 54, w: 344, h: 70, wrap: true }),
    }),
    m_use: body(`${verb}数量`, { center: 'x', y: 252 }),
    m_txt_count: power('1/1', { center: 'x', y: 292, scale: 1.5, pivot: [0.5, 0] }),
    choice: row({ center: 'x', y: 388, gap: 16 })({
      m_btn_mul: Fewer(),
      m_slider: NumberSlider({ w: 300 }),
      m_btn_add: More(),
    }),
    m_btn_use: Use(verb, { center: 'x', bottom: 44, w: 260 }),
  });
export const ItemUse = dialogue('使用物品', '使用', GoldButton);
export const ItemBuy = dialogue('购买物品', '购买', PriceButton);
