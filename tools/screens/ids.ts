import { ScreenId } from '#framework/core/ScreenId';

/** The modules under which the page's own screens stand. */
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
