export { eventDays } from './eventDays';
export { openingWeek } from './openingWeek';
export { privilegeCards } from './privilegeCards';
export { purchases } from './purchases';
export { rankRush } from './rankRush';
export { sevenLogin } from './sevenLogin';
export { vip } from './vip';
