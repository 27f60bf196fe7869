// Package "incampbattle": scores of the war of the camps, at the edge of the screen. The panel folds to one button.
import { column, component, group, row, shape } from '#engine/ui/layout';
import { Glass, ToLeft, ToRight } from '#layouts/kit';
import { bright, c, campColours, GoldButton, JadeButton } from '#layouts/lib';

const LINE = 21;
/** Flag beside the two lines of text about a camp. */
const flag = (camp: keyof typeof campColours, y: number) =>
  shape({ x: 0, y: y + 3, w: 6, h: 2 * LINE - 4, fill: campColours[camp], radius: 3 });

export const InCampBattle = component({ w: 640, h: 1136 })({
  m_show: row({ x: 6, y: 146, w: 508, pad: 10, gap: 10, align: 'start' })({
    pane: Glass({ cover: true }),
    camps: group({ w: 180, h: 6 * LINE })({
      first: flag('1', 0),
      second: flag('2', 2 * LINE),
      third: flag('3', 4 * LINE),
      m_txtScore: bright('', { x: 14, y: 0, w: 170, size: 18, leading: 0, markup: true, wrap: true }),
    }),
    own: column({ w: 150, gap: 8, align: 'start' })({
      clock: row({ gap: 6 })({ label: bright('剩余', { size: 18 }), m_txtTime: bright('', { size: 18, color: c.live }) }),
      m_txtSelf: bright('我的积分：0', { size: 18, color: c.pale }),
      m_txtZhaohuan: bright('', { size: 18, color: c.pale }),
    }),
    buttons: column({ w: 130, gap: 8 })({
      m_btnChoose: GoldButton('行动', { w: 130 }),
      m_btnZhaohuan: JadeButton('召唤', { w: 130 }),
    }),
  }),
  m_btnHide: ToLeft({ x: 484, y: 141 }),
  m_hide: group({ x: 0, y: 146, w: 76, h: 64 })({
    pane: Glass({ cover: true }),
    m_btnShow: ToRight({ x: 6, y: 0 }),
  }),
});
