import { singleton } from '#framework/core/singleton';
import { appendFaceUrl } from '#framework/util/resourceNames';
import { RoleDB } from './RoleDB';

/** The portrait of a hero of this level; 0 is a man's, 1 a woman's. */
export function getRoleHeadUrl(level: number, gender: number): string {
  const row = singleton(RoleDB).getJobCfgByJobAndLevel('1', level);
  return appendFaceUrl(row?.headPortrait[gender]);
}
