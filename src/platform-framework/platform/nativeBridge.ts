/** Interface of the app in the page: named messages with one text each, in both directions. */
export interface NativeBridge {
  call(name: string, text: string): void;
  /** Sets the callback for a name, replacing an earlier one. */
  addCallback(name: string, callback: (text: string) => void): void;
}

declare global {
  /** Undefined in a plain browser. It may be created after this script, so it is read at each use. */
  var ExternalInterface: NativeBridge | undefined;
}

export function callNative(name: string, text: string): void {
  globalThis.ExternalInterface?.call(name, text);
}

export function onNative(name: string, callback: (text: string) => void): void {
  globalThis.ExternalInterface?.addCallback(name, callback);
}
