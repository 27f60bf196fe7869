// A screen with several pages and a link to another screen.
import { component, pages, row } from '#engine/ui/layout';
import { body, GoldButton, PanelBg, PanelTop, Tab, title } from '#layouts/lib';

const tab = pages('goods', 'props', 'offers');

export const Shop = component({ w: 640, h: 1136 })({
  m_tab: tab,
  m_panelBg: PanelBg({ cover: true }),
  m_panelTop: PanelTop(),
  name: title('商店', { x: 90, y: 30 }),
  tabs: row({ center: 'x', y: 132, gap: 8 })({
    m_btn1: Tab('商品', { turns: tab.is('goods') }),
    m_btn2: Tab('道具', { turns: tab.is('props') }),
    m_btn3: Tab('特惠', { turns: tab.is('offers') }),
  }),
  page: body(tab.pick('商品', { props: '道具', offers: '特惠' }), {
    center: 'x',
    y: 260,
    size: 30,
  }),
  m_btnFriends: GoldButton('赠送好友', { center: 'x', bottom: 40, w: 260 }),
});
