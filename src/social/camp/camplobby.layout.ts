// Package "camplobby": members of the camp, and donations to it
import emblem from '@iconify-icons/game-icons/temple-gate';
import { component, group, list, loader, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, footTabs, Glass, ownRow, sheet } from '#layouts/kit';
import { body, bright, Card, c, GoldButton, g, heading, JadeButton, PanelTop, Slot, small, Tab, title } from '#layouts/lib';
import { Head, MemberRow, Second, Third } from '#layouts/parts/campMembers';

const Paper = sheet(g.steel, emblem);

export { Head, Second, Third };
export const CampMemberItem = MemberRow;

const Claimed = component({ w: 112, h: 48 })({
  frame: shape({ cover: true, line: c.red, lineWidth: 3, radius: 10, rotation: -8, alpha: 0.7 }),
  word: heading('已领取', { center: true, size: 24, color: c.red, rotation: -8, alpha: 0.8 }),
});
/** A gift that the hero can claim once the total of its donations is high enough. */
export const CampDonateItem = component({ w: 144, h: 204 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, lineWidth: 2, radius: 14, shadow: 4 }),
  m_slot: Slot({ center: 'x', y: 10 }),
  m_txtProgress: body('', { center: 'x', y: 104, size: 20, bold: true }),
  m_btn_ok: GoldButton('领取', { center: 'x', bottom: 6, w: 128 }),
  m_geted: Claimed({ center: 'x', bottom: 14 }),
  m_txt_tip: small('贡献不足', { center: 'x', bottom: 26 }),
});

const gain = { right: 22, size: 22, bold: true, color: 0xc41f08 } as const;
/** Card of a donation: the prestige and the points that it gives, and its price. */
const Gains = (coin: string) =>
  component({ w: 292, h: 214 })({
    ground: Card({ cover: true }),
    fame: small('宗门声望', { x: 22, y: 18, size: 22 }),
    m_txtFame: body('', { ...gain, y: 18 }),
    contribution: small('宗门贡献', { x: 22, y: 52, size: 22 }),
    m_txtContribution: body('', { ...gain, y: 52 }),
    price: row({ center: 'x', y: 88, h: 40, gap: 8, align: 'center' })({
      icon: loader({ w: 36, h: 36, url: `ui://libbasic/${coin}` }),
      m_txtPrice: heading('', { size: 26 }),
    }),
  });
export const CampGiftJb = Gains('10201');
export const CampGiftYb = Gains('10101');

const tab = pages('members', 'donations');
export const CampLobby = component({ w: 640, h: 1136 })({
  m_tab: tab,
  m_bg: loader({ x: 0, right: 0, y: -80, h: 480, crop: true }),
  above: duskAbove(150, 80),
  m_panelTop: PanelTop(),
  name: title('宗门大厅', { x: 84, y: 36, size: 26, spacing: 0 }),
  leader: row({ center: 'x', y: tab.pick(304, { donations: 254 }), h: 50, pad: [0, 30], align: 'center' })({
    plate: Glass({ cover: true }),
    m_txt_leader: bright('', { size: 24, color: c.pale }),
  }),
  // The sheet begins higher on the tab of the donations, so that both rows of gifts fit on tablets.
  sheet: Paper({ x: 0, right: 0, y: tab.pick(370, { donations: 320 }), bottom: 90 }),
  members: group({ cover: true, show: tab.is('members') })({
    m_memberlist: list(CampMemberItem, { x: 20, right: 20, y: 392, bottom: 190, gap: 10, virtual: true }),
    own: ownRow(96, { m_txt_job: bright('', { size: 24 }), m_txt_zdl: bright('', { size: 24, color: c.pale }) }),
  }),
  donations: group({ cover: true, show: tab.is('donations') })({
    m_rewardlist: list(CampDonateItem, { x: 16, right: 16, y: 342, bottom: 322, flow: 'wrap', gap: 10 }),
    m_jb: CampGiftJb({ x: 18, bottom: 106 }),
    m_yb: CampGiftYb({ right: 18, bottom: 106 }),
    m_btn_jb: JadeButton('捐献', { x: 44, bottom: 118, w: 240 }),
    m_btn_yb: JadeButton('捐献', { right: 44, bottom: 118, w: 240 }),
  }),
  foot: footTabs({ m_TabList: list(Tab, { w: 258, h: 64, flow: 'row', gap: 8 }) }),
});
