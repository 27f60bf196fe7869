// Package "alert": questions to the player. It is loaded at the very start, so it only uses components that are loaded
// by then.
import question from '@iconify-icons/game-icons/yin-yang';
import { column, component, row, shape } from '#engine/ui/layout';
import { crested, Glass } from '#layouts/kit';
import { body, bright, CheckBox, c, GoldButton, g, JadeButton, small, title } from '#layouts/lib';

/** Frame of the dialogue that asks a question. */
export const AskBg = crested(question, g.teal, g.paper);
export const Alert = component({ w: 560, flow: 'column' })({
  m_bg: AskBg({ cover: true }),
  m_txtTitle: title('提 示', { center: 'x', y: 12 }),
  content: column({ w: 'full', pad: [102, 44, 40, 44], gap: 26 })({
    m_txtMessage: body('是否确定花费50元宝刷新神秘商店？', {
      w: 'full',
      wrap: true,
      markup: true,
      textAlign: 'center',
      size: 26,
    }),
    m_checkBox: row()({ m_gou: CheckBox('本次登录不再提示') }),
    line: shape({ w: 'full', h: 2, fill: c.rim, alpha: 0.6 }),
    buttons: row({ gap: 36, h: 64 })({
      m_btnNo: JadeButton('取消'),
      m_btnOk: GoldButton('确定'),
      m_btnOk1: GoldButton('确定', { center: true, w: 240, show: false }),
    }),
    m_txtTime: small('10秒后自动关闭'),
  }),
});

/** An invitation of another player, in a strip that leaves the fight visible. */
export const Invitation = component({ w: 616, h: 84, opaque: true })({
  pane: Glass({ cover: true }),
  m_txtMessage: bright('', { x: 20, y: 8, w: 372, h: 46, size: 19, wrap: true, markup: true, edgeWidth: 3 }),
  m_txtTime: bright('', { x: 20, bottom: 6, size: 16, color: c.rim, edgeWidth: 2 }),
  m_btnNo: JadeButton('取消', { right: 112, center: 'y', w: 94, h: 54 }),
  m_btnOk: GoldButton('确定', { right: 10, center: 'y', w: 94, h: 54 }),
});
