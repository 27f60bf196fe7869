import { checkLimitByLevelAndXiuxian } from '#tables/task/goalLimits';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';

/** Whether the hero has come far enough for a task. */
export const isAllowed = ({ needLevel, needId2 }: MainTaskCfg): boolean =>
  checkLimitByLevelAndXiuxian(needLevel, needId2);
