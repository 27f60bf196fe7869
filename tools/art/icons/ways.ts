import { paintCanvas } from '../common/canvas';
import { BRUSH } from '../common/fonts';
import { type MenuPicture, menu } from './menu';
import type { IconPainter } from './painters';

/**
 * Icons of the ways in which a player can become stronger, one a line: `p/result/NAME.png`. Each icon also contains the
 * name of the way.
 */
export const ways = {
  first: way('firstcharge', '首充豪礼'),
  bag: way('bag', '更换装备'),
  equip: way('equip', '强化装备'),
  skill: way('skill', '修炼技能'),
  pet: way('pet', '培养红颜'),
  mount: way('mount', '提升坐骑'),
  godrune: way('godrune', '穿戴神纹'),
  chargebag: way('vqchargebag', '特惠福袋'),
} satisfies Record<string, IconPainter>;

export type WayPicture = keyof typeof ways;

function way(picture: MenuPicture, name: string): IconPainter {
  return async (height) => {
    const icon = await menu[picture](height);
    return paintCanvas(height * 3.6, height, (context) => {
      context.drawImage(icon, 0, 0);
      context.font = `${height / 2}px ${BRUSH}`;
      context.textBaseline = 'middle';
      context.fillStyle = '#7d2418';
      context.fillText(name, height * 1.25, height / 2);
    });
  };
}
