// Package "changesex": change of the hero's name or gender
import dice from '@iconify-icons/game-icons/dice-six-faces-five';
import { button, component, holder, icon, loader, row, shape } from '#engine/ui/layout';
import { body, c, field, GoldButton, JadeButton, title } from '#layouts/lib';
import { AskBg } from '#ui/alert/alert.layout';

const buttons = () =>
  row({ center: 'x', bottom: 44, gap: 36 })({
    m_btn_canel: JadeButton('取消'),
    m_btn_ok: GoldButton('确定'),
  });

const DiceButton = button({ w: 64, h: 64 })({
  face: shape({ cover: 2, fill: [0x55b3a0, c.jade], line: [0xcdeee4, c.leaf], lineWidth: 3, radius: 12 }),
  sign: icon(dice, { cover: 12, color: c.white }),
});

export const ChangeName = component({ w: 560, h: 360 })({
  ground: AskBg({ cover: true }),
  head: title('修改名字', { center: 'x', y: 12 }),
  hint: body('请输入新的名字', { center: 'x', y: 104 }),
  box: shape({ x: 80, y: 152, w: 330, h: 60, fill: c.white, line: c.bronze, lineWidth: 3, radius: 12 }),
  m_txtName: field('', { x: 96, y: 165, w: 298, h: 34, textAlign: 'center' }),
  m_btn_saizi: DiceButton({ x: 418, y: 150 }),
  buttons: buttons(),
});

export const ChangeSex = component({ w: 560, h: 680 })({
  ground: AskBg({ cover: true }),
  head: title('逆转阴阳', { center: 'x', y: 12 }),
  scene: loader({ x: 40, y: 92, w: 480, h: 330, crop: true, url: 'resource/zhcn/p/createrole/terrace.jpg' }),
  m_roleCon: holder({ x: 280, y: 386, w: 2, h: 2 }),
  m_txt_desc: body('使用逆转阴阳卡后，您将转变为:女', { x: 50, y: 442, w: 460, wrap: true, textAlign: 'center', leading: 6 }),
  buttons: buttons(),
});
