// Package "imagetip": popup that explains a feature with a picture
import { column, component, loader } from '#engine/ui/layout';
import { CloseButton, GoldButton, PopupBg, title } from '#layouts/lib';

/** A picture with a button. The space below moves it a little above the middle of the page. */
export const ImageTip = component({ w: 600, flow: 'column', pad: [0, 0, 100, 0] })({
  m_bg1: PopupBg({ x: 0, y: 0, right: 0, bottom: 100 }),
  m_title: title('', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  content: column({ w: 'full', pad: [92, 30, 40, 30], gap: 26, align: 'center' })({
    m_contentImg: loader({ w: 540, h: 420 }),
    m_mainBtn: GoldButton('确 定', { w: 240 }),
  }),
});
