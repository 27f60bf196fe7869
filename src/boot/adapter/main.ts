/** Script for the Android app. Builds for other distribution channels, such as websites, differ only in this script. */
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
