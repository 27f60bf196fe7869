/** Functions of the boot page that the game and the scripts of its distribution channels can call. */

/** Base address of the page's files. */
export const domain = './';

const picture = (): HTMLImageElement | null => document.querySelector('#homeImg');

export const pageFunctions = {
  showHomgImage(): void {
    picture()?.setAttribute('src', `${domain}resource/m_loading.jpg?v=20181220`);
  },

  hideHomgImage(): void {
    picture()?.setAttribute('src', '');
  },

  removeHomePageImage(): void {
    pageFunctions.removeNodeByName('homePageImage');
  },

  /** Removes the page's loading screen when that of the game is visible. */
  removeHomePageLoading(): void {
    document.getElementById('loadingbar')?.removeAttribute('class');
    pageFunctions.removeNodeByName('loadingbar');
    pageFunctions.removeNodeByName('loadingUi');
    pageFunctions.callNativeFromJs('removeNativeLoading', '---from javasript removeHomePageImage');
  },

  removeNodeByName(id: string): HTMLElement | undefined {
    const node = document.getElementById(id);
    if (!node?.parentNode) return undefined;
    node.remove();
    return node;
  },

  callNativeFromJs(name: string, text: string): void {
    const bridge = globalThis.ExternalInterface;
    if (!bridge) console.warn('没有 ExternalInterface 对象');
    else if (!bridge.call) console.warn('没有 ExternalInterface 的 call 方法对象');
    else bridge.call(name, text);
  },

  getCookie(name: string): string {
    const start = `${name}=`;
    const entries = document.cookie.split(';').map((entry) => entry.trim());
    return entries.find((entry) => entry.startsWith(start))?.slice(start.length) ?? '';
  },

  GetQueryString(key: string): string {
    return new URLSearchParams(location.search).get(key) ?? 'dev';
  },
};

export type PageFunctions = typeof pageFunctions;
