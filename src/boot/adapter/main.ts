/** The Android app's channel. A build for another channel differs by this script alone. */
import { GameConstant } from './GameConstant';
import { GamePlatform } from './GamePlatform';
import { getQueryString } from './getQueryString';
import { PlatUserData } from './PlatUserData';

declare global {
  var wxUserData: PlatUserData;
  var constantRes: GameConstant;
}

Object.assign(globalThis, { getQueryString });
globalThis.wxUserData = new PlatUserData();
globalThis.constantRes = new GameConstant();
globalThis.platform = new GamePlatform();
