// Package "other": tests remove this UI package while its pictures are still visible elsewhere.
import scroll from '@iconify-icons/game-icons/scroll-unfurled';
import { component } from '#engine/ui/layout';
import { body, Card, c, thing } from '#layouts/lib';

export const Picture = thing(scroll, c.jade);
export const Note = component({ w: 250, h: 80 })({
  ground: Card({ cover: true }),
  m_txtName: body('另一个包', { center: true }),
});
