import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { isReached } from '../isReached';
import { AchieveGoalsDB } from './AchieveGoalsDB';

const LEVEL = 6057;

/** Returns the required level, number of breakthroughs, or both, as text. 0 stands for no requirement. */
export function getLimitDes2(level: number, rebirthId: number): string {
  const rebirth = singleton(AchieveGoalsDB).mainGoals[rebirthId];
  return (rebirth?.showName ?? '') + (level > 0 ? CodeUtil.getMsg(LEVEL, level) : '');
}

export function checkLimitByLevelAndXiuxian(level: number, rebirthId: number): boolean {
  const { showLevel = 0 } = singleton(AchieveGoalsDB).mainGoals[rebirthId] ?? {};
  return isReached(level, showLevel);
}
