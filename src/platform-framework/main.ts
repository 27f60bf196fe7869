import { PlatformFacade } from './facade/PlatformFacade';

const page = globalThis as { vq?: object; _vq?: object };
/** What the page itself has put there stays. */
page.vq = Object.assign(new PlatformFacade(), page.vq);
page._vq = page.vq;
