// Package "itemtip": description of an item. The popup is as high as its text.
import lotus from '@iconify-icons/game-icons/lotus-flower';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import star from '@iconify-icons/game-icons/round-star';
import { button, column, component, group, icon, list, loader, row, shape } from '#engine/ui/layout';
import { disc, glow } from '#layouts/kit';
import { body, bright, c, GoldButton, g, heading, JadeButton, power, RedButton, rarity, Slot, small } from '#layouts/lib';

// ---- heads of the popup, one for each rarity
const STAR = 38;
const RARE = 5;
/** Stars on the upper edge show the rarity. The rarest items have rays behind them. */
const head = (rank: keyof typeof rarity) =>
  component({ w: 540, h: 168 })({
    cloth: shape({ cover: true, fill: rarity[rank], radius: 17 }),
    dim: shape({ cover: true, fill: c.ink, radius: 17, alpha: 0.25 }),
    emblem: icon(lotus, { right: -20, y: -14, w: 200, h: 200, color: c.pale, alpha: 0.12 }),
    light: glow({ x: -30, y: -30, w: 230, h: 230, alpha: rank < RARE ? 0.5 : 0.95 }),
    edge: shape({ x: 0, right: 0, bottom: 0, h: 4, fill: g.rim }),
    stars: row({ center: 'x', y: -STAR / 2 - 4, h: STAR })(
      Object.fromEntries(
        Array.from({ length: rank }, (_, index) => [`star${index}`, icon(star, { w: STAR, h: STAR, color: c.gold, edge: c.umber })]),
      ),
    ),
  });
export const itemtipsBg1 = head(1);
export const itemtipsBg2 = head(2);
export const itemtipsBg3 = head(3);
export const itemtipsBg4 = head(4);
export const itemtipsBg5 = head(5);
export const itemtipsBg6 = head(6);
export const itemtipsBg7 = head(7);

// ---- attributes of the item
export const ItemTipZdl = component({ h: 48, flow: 'row', gap: 8, pad: [0, 18, 0, 10] })({
  pill: shape({ cover: true, fill: c.ink, radius: 24, alpha: 0.55 }),
  word: power('z'),
  m_txtZdl: power('0'),
});
export const ShuxingDesc = component({ w: 236, h: 34 })({ m_txtStr: body('', { x: 0, center: 'y', w: 232 }) });
export const ItemDesc = component({ w: 480, flow: 'column', align: 'start', gap: 6 })({
  m_txtTitle: heading('', { size: 24 }),
  m_shuxingList: list(ShuxingDesc, { w: 480, flow: 'wrap', gap: 2 }),
  m_line: shape({ w: 480, h: 2, fill: c.rim, alpha: 0.6 }),
});
export const ItemTipText = component({ w: 480 })({
  m_txtDesc: small('物品说明', { x: 0, y: 0, w: 480, wrap: true, size: 22, leading: 6, markup: true }),
});

// ---- ways to get the item
export const Wayitem = button({ w: 112, h: 116 })({
  disc: shape({ center: 'x', y: 0, w: 80, h: 80, ...disc }),
  m_icon: loader({ center: 'x', y: 10, w: 60, h: 60 }),
  m_title: body('', { center: 'x', bottom: 0, w: 112, textAlign: 'center', size: 20, bold: true }),
});
export const ItemTipWays = component({ w: 480, flow: 'column', align: 'start', gap: 8 })({
  label: heading('获取途径', { size: 24 }),
  m_wayList: list(Wayitem, { w: 480, h: 116, flow: 'row', gap: 10 }),
});

export const itemtip = component({ w: 548, flow: 'column', opaque: true })({
  m_bg1: loader({ cover: true, url: 'ui://itemtip/ground' }),
  head: group({ w: 540, h: 172 })({
    m_bg2: loader({ x: 0, y: 4, w: 540, h: 168, url: 'ui://itemtip/itemtipsBg1' }),
    m_item: Slot({ x: 32, y: 36, scale: 1.22, pivot: [0, 0] }),
    m_txtName: bright('', { x: 164, y: 24, w: 350, size: 34, edgeWidth: 5 }),
    m_txt1: bright('', { x: 164, y: 72, w: 350, size: 22 }),
    power: row({ x: 160, y: 108, gap: 6 })({
      m_zdl: ItemTipZdl(),
      m_zdlUp: icon(arrow, { w: 36, h: 36, color: c.live, edge: c.night, rotation: 180 }),
    }),
  }),
  content: column({ w: 'full', pad: [20, 34, 30, 34], gap: 16, align: 'start' })({
    m_descList: list(ItemDesc, { w: 480, gap: 14 }),
    m_desc: ItemTipText(),
    m_tujing: ItemTipWays(),
    buttons: row({ w: 'full', gap: 20, justify: 'center' })({
      m_btnHuishou: RedButton('回收', { w: 150 }),
      m_btnUse: JadeButton('使用', { w: 150 }),
      m_btnTihuan: GoldButton('穿戴', { w: 220 }),
    }),
  }),
});
export const ground = component({ w: 548, h: 400 })({
  rim: shape({ cover: true, fill: g.rim, radius: 20, shadow: 20 }),
  paper: shape({ cover: 4, fill: g.paper, radius: 17 }),
});
