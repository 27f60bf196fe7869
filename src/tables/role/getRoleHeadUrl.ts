import { singleton } from '#framework/core/singleton';
import { appendFaceUrl } from '#framework/util/resourceNames';
import { $DD } from '../DD';
import { RoleDB } from './RoleDB';
import { stanceOf } from './stanceOf';

/** The portrait of a hero of this level, or in the robe that it wears; 0 is a man's, 1 a woman's. */
export function getRoleHeadUrl(level: number, gender: number, name?: string, robe = 0): string {
  const fashion = $DD.Fashion[robe];
  const row = singleton(RoleDB).getJobCfgByJobAndLevel('1', level);
  const face = fashion ? `${fashion.url}_${gender}` : row?.headPortrait[gender];
  return appendFaceUrl(face && face + stanceOf(name));
}
