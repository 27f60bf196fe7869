import * as alert from '#layouts/alert';
import * as createrole from '#layouts/createrole';
import * as errortips from '#layouts/errortips';
import * as lib from '#layouts/lib';
import * as libbasic from '#layouts/libbasic';
import * as mainui from '#layouts/mainui';
import * as preloader from '#layouts/preloader';
import * as server from '#layouts/server';
import * as welcome from '#layouts/welcome';

/**
 * The packages that every start needs come with the game's own code: one by one they would cost a slow line more time
 * than all their bytes.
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
