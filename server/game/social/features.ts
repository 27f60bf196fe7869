export { friends } from './friends';
export { mail } from './mail';
export { ranks } from './ranks';
