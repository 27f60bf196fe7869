// Rows of a camp's members, for the pages that sort them by combat power or prestige.
import { component, loader, row, shape } from '#engine/ui/layout';
import { disc, metals, rowDepth } from '../kit';
import { body, bright, c, g, heading } from '../lib';

/** Label with the office of a camp leader. */
const Seal = (word: string, fill: readonly [number, number]) =>
  component({ w: 120, h: 40 })({
    plate: shape({ cover: true, fill, line: c.white, lineWidth: 2, radius: 20, shadow: 4 }),
    word: bright(word, { center: true, size: 22, edge: c.umber }),
  });
export const Head = Seal('宗主', metals.first);
export const Second = Seal('副宗主', metals.second);
export const Third = Seal('副宗主', metals.third);

export const MemberRow = component({ w: 600, h: 84 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, lineWidth: 2, radius: 14, shadow: 4 }),
  ...rowDepth,
  plate: shape({ x: 12, y: 7, w: 70, h: 70, ...disc }),
  m_head: loader({ x: 16, y: 11, w: 62, h: 62 }),
  m_img_1: Head({ x: 96, center: 'y' }),
  m_img_2: Second({ x: 96, center: 'y' }),
  m_img_3: Third({ x: 96, center: 'y' }),
  job: row({ x: 96, w: 120, h: 84, justify: 'center', align: 'center' })({ m_txt_job: body('', { size: 24, bold: true }) }),
  m_txt_name: heading('', { x: 236, center: 'y', w: 200, size: 24 }),
  m_txt_value: body('', { right: 24, center: 'y', size: 24, bold: true }),
});
