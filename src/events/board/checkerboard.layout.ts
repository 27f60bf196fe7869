// Package "checkerboard": a board game in which a die moves the hero's token
import flag from '@iconify-icons/game-icons/flying-flag';
import { component, group, icon, loader, numbered, pages, row, shape } from '#engine/ui/layout';
import { glow, scenic, shade } from '#layouts/kit';
import { bright, c, GoldButton, g, JadeButton } from '#layouts/lib';

const picture = (name: string) =>
  component({ w: 300, h: 300 })({ picture: loader({ cover: true, url: `resource/zhcn/p/checkerboard/${name}.png` }) });
export const static1 = picture('static1');
export const static2 = picture('static2');
export const static3 = picture('static3');
export const static4 = picture('static4');
export const static5 = picture('static5');
export const static6 = picture('static6');
export const shaking1 = picture('shaking1');
export const shaking2 = picture('shaking2');
export const shaking3 = picture('shaking3');
export const shaking4 = picture('shaking4');
export const shaking5 = picture('shaking5');

const kind = pages('item', 'move');
/** A square in the form of a leaf. Squares that move the token on or back have a flower. */
export const Square = component({ w: 92, h: 92 })({
  m_kind: kind,
  leaf: loader({ cover: true, url: 'resource/zhcn/p/checkerboard/leaf.png', show: kind.is('item') }),
  flower: loader({ cover: -4, url: 'resource/zhcn/p/checkerboard/flower.png', show: kind.is('move') }),
  m_icon: loader({ center: true, w: 58, h: 58 }),
  m_txtCount: bright('', { center: 'x', bottom: 2 }),
});
/** The hero's token. Its lower 92 pixels cover the square on which it stands. */
export const Marker = component({ w: 92, h: 136 })({
  ring: shape({ x: 0, right: 0, bottom: 0, h: 92, line: g.fire, lineWidth: 6, round: true }),
  pin: shape({ center: 'x', y: 50, w: 24, h: 24, fill: c.gold, rotation: 45 }),
  plate: shape({ center: 'x', y: 0, w: 70, h: 70, fill: g.red, line: g.rim, lineWidth: 5, round: true, shadow: 8 }),
  m_head: loader({ center: 'x', y: 8, w: 54, h: 54 }),
});

const [HALF_WIDTH, HALF_HEIGHT, CORNER] = [270, 348, 170];
/**
 * Position of a square. The path runs clockwise round a board with round corners, from the middle of its lower edge.
 */
const square = (i: number) => {
  const [across, down] = [HALF_WIDTH - CORNER, HALF_HEIGHT - CORNER];
  const bend = (CORNER * Math.PI) / 2;
  const arms = [across, 2 * down, 2 * across, 2 * down, across];
  let way = (i / 26) * (4 * (across + down + bend));
  for (const [side, arm] of arms.entries()) {
    const turn = (side * Math.PI) / 2;
    const at = (x: number, y: number) => ({
      x: 274 + x * Math.cos(turn) - y * Math.sin(turn),
      y: 352 + x * Math.sin(turn) + y * Math.cos(turn),
    });
    const [long, wide] = side % 2 ? [down, HALF_WIDTH] : [across, HALF_HEIGHT];
    if (way <= arm) return at((side ? long : 0) - way, wide);
    way -= arm;
    const angle = way / CORNER;
    if (way <= bend) return at(-long - CORNER * Math.sin(angle), wide - CORNER + CORNER * Math.cos(angle));
    way -= bend;
  }
  return { x: 274, y: 352 };
};

export const CheckerBoard = component({ w: 640, h: 1136 })({
  ...scenic('棋盘', { y: -80, bottom: 0, url: 'resource/zhcn/p/checkerboard/checkerboardBg.png' }),
  clock: row({ center: 'x', y: 114, h: 38, pad: [0, 18] })({
    pill: shape({ cover: true, fill: c.night, line: c.gold, radius: 19, alpha: 0.85 }),
    m_txtTime: bright('', { size: 22, color: c.live }),
  }),
  middle: group({ x: 0, right: 0, y: 150, bottom: 150 })({
    board: group({ center: true, w: 640, h: 796 })({
      start: group({ ...square(0), w: 92, h: 92 })({
        disc: shape({ cover: 4, fill: g.gold, line: [c.white, c.bronze], lineWidth: 4, round: true, shadow: 8 }),
        sign: icon(flag, { center: 'x', y: 14, w: 44, h: 44, color: c.white, edge: c.umber }),
        word: bright('起点', { center: 'x', bottom: 8, edge: c.umber }),
      }),
      ...numbered('m_square', 1, 25, (i) => Square(square(i))),
      light: glow({ center: true, w: 380, h: 340 }),
      m_dice: loader({ center: 'x', y: 236, w: 270, h: 270, url: 'ui://checkerboard/static6' }),
      m_marker: Marker({ x: 0, y: 0, show: false }),
    }),
  }),
  below: shade({ x: 0, right: 0, bottom: 0, h: 230 }),
  foot: group({ x: 0, right: 0, bottom: 20, h: 124 })({
    m_btnReset: JadeButton('重置', { x: 30, y: 6, w: 170, h: 70 }),
    price: row({ x: 30, y: 80, w: 170, h: 36, justify: 'center', gap: 6 })({
      m_iconReset: loader({ w: 32, h: 32, url: 'ui://libbasic/10101' }),
      m_txtReset: bright('', { size: 22, color: c.pale }),
    }),
    m_btnPlay: GoldButton('掷骰子', { right: 30, y: 0, w: 380, h: 76 }),
    cost: row({ x: 230, right: 30, y: 80, h: 36, justify: 'center' })({
      m_txtCost: bright('', { size: 22, color: c.pale }),
    }),
  }),
});
