import { singleton } from '#framework/core/singleton';
import { appendFaceUrl } from '#framework/util/resourceNames';
import { $DD } from '../DD';
import { RoleDB } from './RoleDB';

/** The portrait of a hero of this level, or in the robe that it wears; 0 is a man's, 1 a woman's. */
export function getRoleHeadUrl(level: number, gender: number, robe = 0): string {
  const fashion = $DD.Fashion[robe];
  if (fashion) return appendFaceUrl(`${fashion.url}_${gender}`);
  const row = singleton(RoleDB).getJobCfgByJobAndLevel('1', level);
  return appendFaceUrl(row?.headPortrait[gender]);
}
