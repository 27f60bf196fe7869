/** The services and screens of the start, by the ids under which everybody reaches them. */
export const LOGIN = 31;
export const ACCOUNT = 1;

export const SERVER = 1;
export const CREATE_ROLE = 2;
export const CHANGE_GENDER = 262;
export const CHANGE_NAME = 263;
export const WELCOME = 371;
export const WEB_REWARDS = 373;
export const MICRO_REWARD = 374;
export const REAL_NAME_REWARD = 375;
