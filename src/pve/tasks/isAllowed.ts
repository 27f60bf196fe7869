import { checkLimitByLevelAndXiuxian } from '#tables/task/goalLimits';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';

/** Returns whether the hero's level and breakthroughs are sufficient for a task. */
export const isAllowed = ({ needLevel, needId2 }: MainTaskCfg): boolean =>
  checkLimitByLevelAndXiuxian(needLevel, needId2);
