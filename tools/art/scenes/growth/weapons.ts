import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, writeWords } from '../../common/brush';
import { paintCanvas } from '../../common/canvas';
import { zither } from '../../icons/signs';
import { blade } from '../../icons/things/blades';
import { axe, bell, cauldron, mirror } from '../../icons/things/relics';

/** Divine weapons, in the order in which players complete them. */
export const divineWeapons = [
  { name: '破晓剑', paint: blade('star') },
  { name: '开山斧', paint: axe },
  { name: '照世镜', paint: mirror },
  { name: '炼星鼎', paint: cauldron },
  { name: '镇魂钟', paint: bell },
  { name: '流泉琴', paint: zither },
];

export const paintWeaponName = (name: string): Canvas =>
  paintCanvas(200, 64, (context) => {
    writeWords(context, name, { x: 100, y: 32 }, { size: 54, ...GOLDEN });
  });
