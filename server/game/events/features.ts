export { privilegeCards } from './privilegeCards';
export { purchases } from './purchases';
export { vip } from './vip';
