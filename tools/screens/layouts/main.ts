// The main screen of the test page, which opens all its other screens.
import { button, component, loader, row, shape } from '#engine/ui/layout';
import { bright, c, GoldButton, JadeButton } from '#layouts/lib';

export const Icon = button({ w: 96, h: 112 })({
  icon: loader({ x: 4, y: 0, w: 88, h: 88 }),
  title: bright('', { center: 'x', y: 82, size: 20 }),
});

export const Main = component({ w: 640, h: 1136 })({
  hero: row({ x: 20, y: 24, gap: 16 })({
    m_txtLevel: bright('', { size: 26 }),
    m_btnLevel: JadeButton('升级', { w: 120 }),
  }),
  tests: row({ center: 'x', y: 780, gap: 16 })({
    m_btnTips: JadeButton('提示', { w: 140 }),
    m_btnGain: JadeButton('获得', { w: 140 }),
    m_btnAlert: GoldButton('确认', { w: 140 }),
  }),
  band: shape({ x: 0, right: 0, bottom: 0, h: 150, fill: [c.dusk, c.night], line: c.bronze }),
  icons: row({ center: 'x', bottom: 20, gap: 12 })({
    m_mail: Icon('邮件'),
    m_friends: Icon('好友'),
    m_shop: Icon('商店'),
    m_arena: Icon('竞技'),
    m_trial: Icon('试炼'),
  }),
});
