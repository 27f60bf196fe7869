// Package "tianjigeresult": cards drawn in the sky pavilion
import { component, loader, row } from '#engine/ui/layout';
import { bright, title } from '#layouts/lib';
import { resultParts, turningCard } from '#layouts/parts/drawnCards';

export {
  quality_1,
  quality_2,
  quality_3,
  quality_4,
  quality_5,
  quality_6,
  quality_7,
} from '#growth/godbook/godbook.layout';

const face = {
  m_frame: loader({ cover: true }),
  m_icon: loader({ x: 4, right: 4, y: 4, bottom: 4 }),
  m_txtName: bright('', { x: 0, right: 0, bottom: 8, size: 18, textAlign: 'center' }),
};
export const GodCard = turningCard(face);
export const SingleGod = turningCard(
  { ...face, m_txtName: bright('', { x: 0, right: 0, bottom: 14, size: 28, textAlign: 'center' }) },
  214,
  286,
);

export const TianjigeResult = component({ w: 632, h: 580 })({
  ...resultParts,
  m_txtTitle: title('', { center: 'x', y: 34, size: 36 }),
  m_one: SingleGod({ center: 'x', y: 138 }),
  upper: row({ center: 'x', y: 122, gap: 8 })({
    m_card0: GodCard(),
    m_card1: GodCard(),
    m_card2: GodCard(),
    m_card3: GodCard(),
    m_card4: GodCard(),
  }),
  lower: row({ center: 'x', y: 302, gap: 8 })({
    m_card5: GodCard(),
    m_card6: GodCard(),
    m_card7: GodCard(),
    m_card8: GodCard(),
    m_card9: GodCard(),
  }),
});
