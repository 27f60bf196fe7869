import { ScreenId } from '#framework/core/ScreenId';

/** Ids of the screens that exist only on the test page. */
export const ids = {
  main: ScreenId.CENTER,
  shared: ScreenId.QUIT_BTN_VIEW,
  alert: ScreenId.ALERT,
  mail: ScreenId.MAIL,
  friends: ScreenId.FRIEND,
  shop: ScreenId.SHOP,
  arena: ScreenId.ARENA,
  trial: ScreenId.CHALLENGE_FUBEN,
};
