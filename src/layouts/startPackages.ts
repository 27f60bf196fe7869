import * as createrole from '#boot/role/createrole.layout';
import * as server from '#boot/server/server.layout';
import * as preloader from '#boot/start/preloader.layout';
import * as welcome from '#boot/welcome/welcome.layout';
import * as errortips from '#framework/tips/errortips.layout';
import * as alert from '#ui/alert/alert.layout';
import * as mainui from '#ui/main/mainui.layout';
import * as lib from './lib';
import * as libbasic from './libbasic';

/**
 * Packages that every start needs are part of the game's own code, because single requests would cost a slow connection
 * more time than their bytes.
 */
export const startPackages = {
  alert,
  createrole,
  errortips,
  lib,
  libbasic,
  mainui,
  preloader,
  server,
  welcome,
};
