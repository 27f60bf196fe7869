// Package "tianjigesuperreward": popup for the rarest cards of the sky pavilion
import { component, loader } from '#engine/ui/layout';
import { burst, rareWord } from '#layouts/parts/drawnCards';

export { quality_5 } from '#growth/godbook/godbook.layout';

export const RareGod = component({ w: 232, h: 312 })({
  m_frame: loader({ cover: true, url: 'ui://tianjigesuperreward/quality_5' }),
  m_icon: loader({ cover: 6 }),
});
export const TianjigeSuperReward = component({ w: 600, h: 600 })({
  ...burst,
  m_card: RareGod({ center: 'x', y: 130 }),
  name: rareWord(''),
});
