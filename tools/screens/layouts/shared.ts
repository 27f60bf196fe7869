// Examples of features that many screens use: buttons that unlock, red dots and popups.
import { component, list, row } from '#engine/ui/layout';
import { JadeButton } from '#layouts/lib';
import { Icon } from './main';

export const Shared = component({ w: 640, h: 1136 })({
  unlocking: row({ x: 20, y: 120, gap: 12 })({
    m_skill: Icon('技能'),
    m_bag: Icon('背包'),
    m_pet: Icon('灵宠'),
  }),
  m_popups: list(JadeButton, { x: 20, y: 300, w: 600, h: 420, flow: 'wrap', selects: false }),
});
