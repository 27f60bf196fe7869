export { privilegeCards } from './privilegeCards';
export { purchases } from './purchases';
export { vip } from './vip';
export { eventDays } from './eventDays';
export { sevenLogin } from './sevenLogin';
