// Two screens of one package that share a picture.
import letter from '@iconify-icons/game-icons/envelope';
import { component, loader, wrap } from '#engine/ui/layout';
import { body, c, PanelBg, PanelTop, thing, title } from '#layouts/lib';

export const Letter = thing(letter, c.gold);

const picture = () => loader({ w: 120, h: 120, url: 'ui://fixtureSocial/Letter' });

const social = (name: string) => ({
  m_panelBg: PanelBg({ cover: true }),
  m_panelTop: PanelTop(),
  name: title(name, { x: 90, y: 30 }),
  m_txtLevel: body('', { x: 40, y: 150 }),
  pictures: wrap({ x: 40, right: 40, y: 220, gap: 20 })({
    m_picture: picture(),
    second: picture(),
    third: picture(),
  }),
});

export const Mail = component({ w: 640, h: 1136 })(social('邮件'));
export const Friends = component({ w: 640, h: 1136 })(social('好友'));
