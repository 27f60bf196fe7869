import { Core } from './Core';
import { facade, proxyExec } from './Facade';
import { ServiceId } from './ServiceId';

interface SaveService {
  getSetDTO(key: string): string | undefined;
}

/** Keeps a setting with the hero's role on the server. */
export function $saveSet(key: string, value: string): void {
  if (!Core.isPveScene) proxyExec(ServiceId.SAVE, 'addSave', key, value);
}

export function $getSet(key: string): string | undefined {
  return (facade.getProxySync(ServiceId.SAVE) as unknown as SaveService | undefined)?.getSetDTO(
    key,
  );
}
