import { platformFlags } from './platform';

/** Reloads the page. Only this removes the data of the current role from all services, screens and table rows. */
export function reloadPage(): void {
  const { platform } = globalThis;
  if (platformFlags().isWebKFO && platform?.gameRefresh) platform.gameRefresh();
  else location.reload();
}
