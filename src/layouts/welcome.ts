// Package "welcome": what a new player sees first on the map
import { component, loader, shape } from '#engine/ui/layout';
import { body, c, GoldButton, PopupBg, title } from './lib';

const picture = { x: 18, y: 74, w: 564, h: 340, crop: true };

export const Welcome = component({ w: 600, h: 680 })({
  ground: PopupBg({ cover: true }),
  head: title('踏上仙途', { center: 'x', y: 12 }),
  m_bg_0: loader({ ...picture, url: 'resource/zhcn/p/createrole/terrace.jpg' }),
  m_bg_1: loader({ ...picture, url: 'resource/zhcn/p/createrole/terrace.jpg' }),
  line: shape({ x: 18, y: 414, w: 564, h: 3, fill: c.gold }),
  m_txtName: body('云无尘，欢迎你！', { center: 'x', y: 436, size: 30, bold: true, color: c.wine }),
  m_txtWords: body('山门之外，妖兽横行。握紧手中的剑，从这里开始你的修行之路吧！', {
    x: 60,
    y: 488,
    w: 480,
    wrap: true,
    textAlign: 'center',
    leading: 8,
  }),
  m_btnStart: GoldButton('开始冒险', { center: 'x', y: 588, w: 240 }),
});
