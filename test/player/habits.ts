import { ScreenId } from '#framework/core/ScreenId';

export interface Habit {
  screen: number;
  /** The feature to which it belongs, for those that have yet to open. */
  of: number;
  /** The button, after the field above it has been filled. */
  button: string;
  words?: string;
}

const { CHAT, FRIEND, ADD_FRIEND, FRIEND_LIST, MARRIAGE, MARRIAGE_SEEKING } = ScreenId;

/** What people do among others though no dot asks for it. */
export const habits: readonly Habit[] = [
  { screen: CHAT, of: CHAT, button: 'm_btnSend', words: '大家好，一起变强！' },
  { screen: ADD_FRIEND, of: FRIEND, button: 'm_btnApply' },
  { screen: FRIEND_LIST, of: FRIEND, button: 'm_btnPass' },
  { screen: MARRIAGE_SEEKING, of: MARRIAGE, button: 'm_btnFabu' },
];
