export { connection } from './connection';
export { gmConsole } from './gmConsole';
export { hero } from './hero';
export { login } from './login';
