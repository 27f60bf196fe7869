/** What the app puts into the page: named messages with one text each, in both directions. */
export interface NativeBridge {
  call(name: string, text: string): void;
  /** One callback for each name, the last one given. */
  addCallback(name: string, callback: (text: string) => void): void;
}

declare global {
  /** Absent in a plain browser. It may come after this script, so it is looked up at each use. */
  var ExternalInterface: NativeBridge | undefined;
}

export function callNative(name: string, text: string): void {
  globalThis.ExternalInterface?.call(name, text);
}

export function onNative(name: string, callback: (text: string) => void): void {
  globalThis.ExternalInterface?.addCallback(name, callback);
}
