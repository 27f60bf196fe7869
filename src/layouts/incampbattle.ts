// Package "incampbattle": how the war of the camps stands. It lies at the edge, and folds to one button.
import { column, component, group, row, shape } from '#engine/ui/layout';
import { Glass, ToLeft, ToRight } from './kit';
import { bright, c, campColours, GoldButton, JadeButton } from './lib';

const LINE = 26;
/** Beside the two lines of a camp. */
const flag = (camp: keyof typeof campColours, y: number) =>
  shape({ x: 0, y: y + 3, w: 6, h: 2 * LINE - 8, fill: campColours[camp], radius: 3 });

export const InCampBattle = component({ w: 640, h: 1136 })({
  m_show: column({ x: 6, y: 146, w: 216, pad: 10, gap: 6, align: 'start' })({
    pane: Glass({ cover: true }),
    clock: row({ gap: 6 })({ label: bright('剩余时间', { size: 18 }), m_txtTime: bright('', { size: 20, color: c.live }) }),
    m_txtSelf: bright('我的积分：0', { color: c.pale }),
    camps: group({ w: 196, h: 6 * LINE })({
      first: flag('1', 0),
      second: flag('2', 2 * LINE),
      third: flag('3', 4 * LINE),
      m_txtScore: bright('', { x: 14, y: 0, w: 186, size: 18, leading: LINE - 18, markup: true, wrap: true }),
    }),
    m_btnChoose: GoldButton('选择行动', { w: 196 }),
    m_btnZhaohuan: JadeButton('召唤宗门', { w: 196 }),
    m_txtZhaohuan: bright('', { size: 18, color: c.pale }),
  }),
  m_btnHide: ToLeft({ x: 216, y: 141 }),
  m_hide: group({ x: 0, y: 146, w: 76, h: 64 })({
    pane: Glass({ cover: true }),
    m_btnShow: ToRight({ x: 6, y: 0 }),
  }),
});
