import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, writeWords } from '../../common/brush';
import { paintCanvas } from '../../common/canvas';

/** Names of the pets, by the id of their skin. The pictures are in `p/pet/nameID.png`. */
export const petNames = {
  101: '九尾灵狐',
  102: '竹海灵熊',
  103: '浴火凤凰',
  104: '镇岳白虎',
  105: '昆仑雪狐',
  106: '幽影玄豹',
  111: '月华仙子',
  112: '赤霞剑姬',
} as const;

export type PetId = keyof typeof petNames;

/** Paints a name of up to four characters. */
export const paintWideName = (name: string): Canvas =>
  paintCanvas(280, 64, (context) => {
    writeWords(context, name, { x: 140, y: 32 }, { size: 56, ...GOLDEN });
  });
