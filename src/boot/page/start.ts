/** The boot page's own script: shows the loading picture, then loads the channel's script and the game. */
import { browser, isPhone } from './browser';
import { loadGame, loadScript } from './loadScripts';
import { domain, pageFunctions } from './pageFunctions';

async function start(): Promise<void> {
  if (!globalThis.vq) throw new Error("The operator's framework is missing.");
  await loadScript(`${domain}resource/scripts/platform.js`);
  await loadGame();
}

/** Nothing else works yet, so this is plain HTML. */
function showFailure(error: unknown): void {
  console.warn(error);
  const notice = document.createElement('div');
  notice.id = 'failure';
  notice.innerHTML = '<p>网络异常,请检查网络状况</p><button type="button">重新加载</button>';
  notice.querySelector('button')!.onclick = () => location.reload();
  document.body.append(notice);
}

Object.assign(globalThis, pageFunctions, { browser, domain });
document.getElementById('loadingbar')!.className = isPhone ? 'mwrapper' : 'wrapper';
pageFunctions.showHomgImage();
start().catch(showFailure);
