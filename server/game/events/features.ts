export { eventDays } from './eventDays';
export { privilegeCards } from './privilegeCards';
export { purchases } from './purchases';
export { sevenLogin } from './sevenLogin';
export { vip } from './vip';
