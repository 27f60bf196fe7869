// Results of draws: cards that turn over, and a single one in a burst of light.
import { component, group, loader, motion, row, shape } from '#engine/ui/layout';
import { glow } from '../kit';
import { bright, CloseButton, c, GoldButton, g, JadeButton, Rays, title } from '../lib';

const back = {
  rim: shape({ cover: true, fill: g.gold, radius: 12, shadow: 6 }),
  cloth: shape({ cover: 4, fill: g.wine, radius: 9 }),
  light: glow({ cover: 4 }),
  sign: title('签', { center: true, size: 44, edgeWidth: 5, spacing: 0 }),
};

const turn = motion({ loop: true, auto: true });
const breath = motion({ loop: true, auto: true });
/** A card that turns over to show `face`. The best card of a draw is highlighted. */
export const turningCard = <const K extends Parameters<ReturnType<typeof group>>[0]>(face: K, w = 112, h = 150) =>
  component({ w, h, pivot: [0.5, 0.5] })({
    turn,
    breath,
    m_light: group({ cover: -44, show: false })({
      halo: glow({ cover: true, alpha: breath.keys([0, 0.7], [0.8, 1], [1.6, 0.7]) }),
      rim: shape({ cover: 36, fill: c.pale, radius: 18, alpha: breath.keys([0, 0.6], [0.8, 1], [1.6, 0.6]) }),
      rays: Rays({ center: true, w: w + 120, h: w + 120, rotation: turn.keys([0, 0], [24, 360]) }),
    }),
    ...back,
    m_face: group({ cover: true, show: false })(face),
    /** Mark of the best card when all are revealed. */
    m_best: group({ cover: -3, show: false })({
      rim: shape({ cover: true, line: [c.pale, c.gold], lineWidth: 7, radius: 14 }),
      shine: glow({ x: -10, right: -10, y: -34, h: 70, alpha: breath.keys([0, 0.6], [0.8, 1], [1.6, 0.6]) }),
      ribbon: shape({ center: 'x', y: -14, w: 78, h: 30, fill: g.red, line: g.rim, lineWidth: 3, radius: 8, shadow: 6 }),
      word: title('极品', { center: 'x', y: -15, size: 22, edgeWidth: 3, spacing: 2 }),
    }),
  });

/** Background and buttons below the results of a draw. The cards are between y 130 and 460. */
export const resultParts = {
  m_bg: loader({ cover: true, crop: true, url: 'resource/zhcn/p/tianjige/bg_1.png' }),
  rim: shape({ cover: true, line: g.rim, lineWidth: 4, radius: 20 }),
  m_btnClose: CloseButton({ right: 4, y: 4 }),
  buttons: row({ center: 'x', bottom: 32, gap: 36 })({
    m_btnOk: JadeButton('确定', { w: 220 }),
    m_btnAgain: GoldButton('再抽十次', { w: 220 }),
  }),
};

/** Burst of light behind a rare card. */
export const burst = {
  turn,
  light: glow({ cover: -40 }),
  far: Rays({ center: true, scale: 1.2, alpha: 0.5, rotation: turn.keys([0, 360], [24, 0]) }),
  near: Rays({ center: true, rotation: turn.keys([0, 0], [24, 360]) }),
};
export const rareWord = (word: string) =>
  group({ center: 'x', bottom: 30, w: 400, h: 70 })({
    band: shape({ cover: true, fill: g.red, line: g.rim, lineWidth: 4, radius: 14, shadow: 10 }),
    m_txtName: bright(word, { center: true, size: 32, color: c.pale }),
  });
