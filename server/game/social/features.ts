export { chat } from './chat';
export { friends } from './friends';
export { mail } from './mail';
export { notices } from './notices';
export { ranks } from './ranks';
export { sociability } from './sociability';
