import { Core } from './Core';
import { getProxySync } from './Facade';
import { ServiceId } from './ServiceId';

/** Saves a setting with the hero's role on the server. */
export function $saveSet(key: string, value: string): void {
  if (!Core.isPveScene) getProxySync(ServiceId.SAVE)?.addSave(key, value);
}

export function $getSet(key: string): string | undefined {
  return getProxySync(ServiceId.SAVE)?.getSetDTO(key);
}
