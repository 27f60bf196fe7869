import { PlatformFacade } from './facade/PlatformFacade';

declare global {
  /** The operator's framework. The game runs without it. */
  var vq: PlatformFacade | undefined;
  var _vq: PlatformFacade | undefined;
}

/** What the page itself has put there stays. */
globalThis.vq = Object.assign(new PlatformFacade(), globalThis.vq);
globalThis._vq = globalThis.vq;
