import { confirm } from '#ui/alert/confirm';

/** Before a fight is left that has already brought something. */
export const askToSettle = (leave: () => void): void =>
  confirm('退出后将自动结算奖励，是否立即退出?', leave);
