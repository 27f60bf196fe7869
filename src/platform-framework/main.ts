import { PlatformFacade } from './facade/PlatformFacade';

declare global {
  /** The operator's framework. The game also works without it. */
  var vq: PlatformFacade | undefined;
  var _vq: PlatformFacade | undefined;
}

/** Keeps properties that the page itself has set. */
globalThis.vq = Object.assign(new PlatformFacade(), globalThis.vq);
globalThis._vq = globalThis.vq;
