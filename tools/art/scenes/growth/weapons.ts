import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, writeWords } from '../../common/brush';
import { paintCanvas } from '../../common/canvas';
import { metal } from '../../icons/painters';
import { zither } from '../../icons/signs';

/** The divine weapons in the order in which they are put together. */
export const divineWeapons = [
  { name: '破晓剑', paint: metal('relic-blade', 3) },
  { name: '开山斧', paint: metal('battle-axe', 6) },
  { name: '照世镜', paint: metal('shinto-shrine-mirror', 4) },
  { name: '炼星鼎', paint: metal('cauldron', 5) },
  { name: '镇魂钟', paint: metal('ringing-bell', 7) },
  { name: '流泉琴', paint: zither },
];

export const paintWeaponName = (name: string): Canvas =>
  paintCanvas(200, 64, (context) => {
    writeWords(context, name, { x: 100, y: 32 }, { size: 54, ...GOLDEN });
  });
