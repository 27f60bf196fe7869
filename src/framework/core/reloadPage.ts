import { platformFlags } from './platform';

/** Begins anew. Services, screens and table rows are full of the role that was played: only a new page forgets it. */
export function reloadPage(): void {
  const { platform } = globalThis;
  if (platformFlags().isWebKFO && platform?.gameRefresh) platform.gameRefresh();
  else location.reload();
}
