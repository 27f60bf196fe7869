// Package "createrole": creation of a new player's role
import dice from '@iconify-icons/game-icons/dice-six-faces-five';
import { button, component, group, holder, icon, loader, pages, row, shape } from '#engine/ui/layout';
import { BackButton, body, bright, CheckBox, c, field, GoldButton, title } from '#layouts/lib';

const role = pages('male', 'female');

const on = pages('up', 'on');
const GenderTab = button({ w: 116, h: 116, mode: 'radio' })({
  on,
  rim: shape({ cover: true, fill: on.pick([c.dusk, c.night], { on: [c.pale, c.gold] }), round: true, shadow: 8 }),
  ground: shape({ cover: 5, fill: [0x8fc0f6, 0xffe2bd], round: true }),
  icon: loader({ cover: 8 }),
  shade: shape({ cover: 5, fill: c.night, round: true, alpha: on.pick(0.2, { on: 0 }) }),
  title: bright('', { center: 'x', bottom: -10, size: 30, edgeWidth: 6, color: on.pick(c.white, { on: c.pale }) }),
});

const DiceButton = button({ w: 64, h: 64 })({
  face: shape({ cover: 5, fill: [0x55b3a0, c.jade], line: [0xcdeee4, c.leaf], lineWidth: 3, radius: 12 }),
  sign: icon(dice, { cover: 14, color: c.white }),
});

export const CreateRole = component({ w: 640, h: 1136 })({
  m_tab: role,
  m_bg: loader({ x: 0, y: 0, w: 640, h: 1280, crop: true, url: 'resource/zhcn/p/createrole/terrace.jpg' }),
  head: title('创建角色', { center: 'x', y: 52, size: 44 }),
  m_btnBack: BackButton({ x: 20, y: 48 }),
  m_roleIcon: loader({ center: 'x', y: 300, w: 300, h: 440 }),
  m_roleContainer: holder({ center: 'x', y: 740, w: 2, h: 2 }),
  choice: row({ center: 'x', bottom: 228, h: 116, align: 'center', gap: 14 })({
    m_btnMale: GenderTab('男', { turns: role.is('male') }),
    name: group({ w: 360, h: 64 })({
      ground: shape({ cover: true, fill: c.white, line: c.bronze, lineWidth: 3, radius: 12 }),
      m_txtName: field('请输入名字', { x: 16, y: 15, w: 270, h: 34, textAlign: 'center', size: 22 }),
      m_btnRandom: DiceButton({ right: 0, y: 0 }),
    }),
    m_btnFemale: GenderTab('女', { turns: role.is('female') }),
  }),
  m_btnCreate: GoldButton('进入游戏', { center: 'x', bottom: 130 }),
  m_txtTips: body('30秒后自动进入游戏', { center: 'x', bottom: 92, markup: true, bold: true }),
  m_checkBox: CheckBox('我已阅读并同意用户协议和隐私协议', { center: 'x', bottom: 28, selected: true }),
});
