/**
 * Script of the boot page: shows the loading picture, then loads the script of the game's distribution channel, and the
 * game.
 */
import { browser, isPhone } from './browser';
import { loadGame } from './loadScripts';
import { domain, pageFunctions } from './pageFunctions';

declare global {
  /**
   * Defined in the page itself: a function that shows a button for reloading, and the timer that calls it if this
   * script doesn't run.
   */
  function offerReload(): void;
  var patience: number;
}

async function start(): Promise<void> {
  if (!mayWriteCode()) {
    document.querySelector('#failure span')!.textContent = '此页面的安全策略不允许运行游戏';
    throw new Error("The page's Content-Security-Policy has to allow 'unsafe-eval'.");
  }
  if (!globalThis.vq) throw new Error("The operator's framework is missing.");
  await loadGame(`${domain}resource/scripts/platform.js`);
}

/** Returns whether scripts can create code, which PixiJS and the message coder need. */
function mayWriteCode(): boolean {
  try {
    new Function();
    return true;
  } catch {
    return false;
  }
}

clearTimeout(patience);
Object.assign(globalThis, pageFunctions, { browser, domain });
document.getElementById('loadingbar')!.className = isPhone ? 'mwrapper' : 'wrapper';
pageFunctions.showHomgImage();
start().catch((error) => {
  console.warn(error);
  offerReload();
});
