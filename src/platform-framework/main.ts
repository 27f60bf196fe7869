import { PlatformFacade } from './facade/PlatformFacade';

declare global {
  /** Framework of the platform that hosts the game. The game also works without it. */
  var vq: PlatformFacade | undefined;
  var _vq: PlatformFacade | undefined;
}

/** Creates the framework. Properties that the page has set on `vq` before are kept. */
globalThis.vq = Object.assign(new PlatformFacade(), globalThis.vq);
globalThis._vq = globalThis.vq;
