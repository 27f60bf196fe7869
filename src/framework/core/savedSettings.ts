import { Core } from './Core';
import { facade, proxyExec } from './Facade';

const SAVE_SERVICE = 48;

interface SaveService {
  getSetDTO(key: string): string | undefined;
}

/** Keeps a setting with the hero's role on the server. */
export function $saveSet(key: string, value: string): void {
  if (!Core.isPveScene) proxyExec(SAVE_SERVICE, 'addSave', key, value);
}

export function $getSet(key: string): string | undefined {
  return (facade.getProxySync(SAVE_SERVICE) as unknown as SaveService | undefined)?.getSetDTO(key);
}
