import { singleton } from '#framework/core/singleton';
import { appendFaceUrl } from '#framework/util/resourceNames';
import { $DD } from '../DD';
import { RoleDB } from './RoleDB';
import { stanceOf } from './stanceOf';

/** Returns the portrait of a hero by level, or by outfit if it wears one. Genders are 0 for men and 1 for women. */
export function getRoleHeadUrl(level: number, gender: number, name?: string, robe = 0): string {
  const fashion = $DD.Fashion[robe];
  const row = singleton(RoleDB).getJobCfgByJobAndLevel('1', level);
  const face = fashion ? `${fashion.url}_${gender}` : row?.headPortrait[gender];
  return appendFaceUrl(face && face + stanceOf(name));
}
