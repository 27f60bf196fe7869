import { singleton } from '#framework/core/singleton';
import { Fights } from './Fights';

/** Asks whether to leave a fight now and take the rewards that it has earned so far. */
export const askToSettle = (leave: () => void): void =>
  singleton(Fights).askInFight('退出后将自动结算奖励，是否立即退出?', leave);
