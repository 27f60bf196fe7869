// Pictures of companions by stage, such as "ui://mount/stage3", for the packages that show them.

import { component } from '#engine/ui/layout';
import { bright, c } from '../lib';

const stageWord = (number: string) =>
  component({ w: 120, h: 40 })({ text: bright(`${number}阶`, { center: true, size: 28, color: c.pale }) });

export const stage1 = stageWord('一');
export const stage2 = stageWord('二');
export const stage3 = stageWord('三');
export const stage4 = stageWord('四');
export const stage5 = stageWord('五');
export const stage6 = stageWord('六');
export const stage7 = stageWord('七');
export const stage8 = stageWord('八');
export const stage9 = stageWord('九');
export const stage10 = stageWord('十');
export const stage11 = stageWord('十一');
export const stage12 = stageWord('十二');
export const stage13 = stageWord('十三');
export const stage14 = stageWord('十四');
export const stage15 = stageWord('十五');
export const stage16 = stageWord('十六');
export const stage17 = stageWord('十七');
export const stage18 = stageWord('十八');
export const stage19 = stageWord('十九');
export const stage20 = stageWord('二十');
