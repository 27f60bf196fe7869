import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { oval } from '../../common/shapes';
import { paintMember, zoomInto } from '../../figures/cast';
import { items } from '../../icons/items';

const [WIDTH, HEIGHT] = [640, 170];
const FOOT = HEIGHT - 10;

/** Name of the figure beside the goods, a fox. */
export const goodsOwner = 'pet_01';

/** Items on the board: name, horizontal position, size and rotation. Items in the background come first. */
const goods: readonly [name: keyof typeof items, x: number, size: number, turn: number][] = [
  ['chest5', 186, 134, 0],
  ['scroll', 44, 96, -0.2],
  ['moneybag', 306, 146, 0],
  ['potion', 104, 100, 0.06],
  ['peach', 246, 62, 0],
  ['sapphire5', 382, 70, 0.2],
];

/** Paints a board with items, and a fox beside them. The bag's screen shows this picture. */
export async function paintGoods(): Promise<Canvas> {
  const pictures = await Promise.all(goods.map(([name, , size]) => items[name](size)));
  const picture = paintCanvas(WIDTH, HEIGHT, (context) => {
    for (const [index, [, x, size, turn]] of goods.entries()) {
      oval(context, { x, y: FOOT - 2 }, size * 0.42, 8, 'rgba(20,10,30,.35)');
      context.save();
      context.translate(x, FOOT - size * 0.46);
      context.rotate(turn);
      context.drawImage(pictures[index]!, -size / 2, -size / 2);
      context.restore();
    }
    oval(context, { x: 520, y: FOOT - 2 }, 80, 9, 'rgba(20,10,30,.35)');
  });
  const zoom = await zoomInto({ width: 180, height: 118 }, goodsOwner);
  await paintMember(picture.getContext('2d'), goodsOwner, { x: 520, y: FOOT - 4 }, zoom);
  return picture;
}
