import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { isReached } from '../isReached';
import { AchieveGoalsDB } from './AchieveGoalsDB';

const LEVEL = 6057;

/** What the hero must have reached: a level, a rebirth, or both. 0 asks for nothing. */
export function getLimitDes2(level: number, rebirthId: number): string {
  const rebirth = singleton(AchieveGoalsDB).mainGoals[rebirthId];
  return (rebirth?.showName ?? '') + (level > 0 ? CodeUtil.getMsg(LEVEL, level) : '');
}

export function checkLimitByLevelAndXiuxian(level: number, rebirthId: number): boolean {
  const { showLevel = 0 } = singleton(AchieveGoalsDB).mainGoals[rebirthId] ?? {};
  return isReached(level, showLevel);
}
