// Package "createrole": a new player chooses who to be
import dice from '@iconify-icons/game-icons/dice-six-faces-five';
import { button, component, group, holder, icon, loader, pages, row, shape } from '#engine/ui/layout';
import { BackButton, bright, CheckBox, c, field, GoldButton, title } from './lib';

const role = pages('male', 'female');

const on = pages('up', 'on');
const GenderTab = button({ w: 120, h: 120, mode: 'radio' })({
  on,
  rim: shape({ cover: true, fill: on.pick([c.dusk, c.night], { on: [c.pale, c.gold] }), round: true, shadow: 8 }),
  ground: shape({ cover: 5, fill: [0x8fc0f6, 0xffe2bd], round: true }),
  icon: loader({ cover: 8 }),
  shade: shape({ cover: 5, fill: c.night, round: true, alpha: on.pick(0.45, { on: 0 }) }),
});

const DiceButton = button({ w: 60, h: 60 })({
  face: shape({ cover: true, fill: [0x55b3a0, c.jade], line: [0xcdeee4, c.leaf], lineWidth: 3, radius: 12 }),
  sign: icon(dice, { cover: 10, color: c.white }),
});

export const CreateRole = component({ w: 640, h: 1136 })({
  m_tab: role,
  m_bg: loader({ x: 0, y: 0, w: 640, h: 1280, crop: true, url: 'resource/m_loading.jpg' }),
  m_roleIcon: loader({ center: 'x', y: 200, w: 300, h: 600 }),
  m_roleContainer: holder({ center: 'x', y: 780, w: 2, h: 2 }),
  head: title('创建角色', { center: 'x', y: 60, size: 44 }),
  m_btnBack: BackButton({ x: 20, y: 40 }),
  genders: row({ center: 'x', bottom: 320, gap: 40 })({
    m_btnMale: GenderTab({ turns: role.is('male') }),
    m_btnFemale: GenderTab({ turns: role.is('female') }),
  }),
  name: group({ center: 'x', bottom: 236, w: 400, h: 64 })({
    ground: shape({ x: 0, y: 0, w: 330, h: 64, fill: c.white, line: c.bronze, lineWidth: 3, radius: 12 }),
    m_txtName: field('请输入名字', { x: 16, y: 15, w: 298, h: 34, textAlign: 'center' }),
    m_btnRandom: DiceButton({ x: 340, y: 2 }),
  }),
  m_btnCreate: GoldButton('进入游戏', { center: 'x', bottom: 136, w: 280 }),
  m_txtTips: bright('30秒后自动进入游戏', { center: 'x', bottom: 100, markup: true }),
  m_checkBox: CheckBox('我已阅读并同意用户协议和隐私协议', { center: 'x', bottom: 36, selected: true }),
});
