import { Core } from '#framework/core/Core';
import type { ServerGroup, ServerVO } from '#framework/core/ServerVO';
import { looseEquals } from '#platform-framework/loose';

const HISTORY = '历史服务器';

/** Returns the server that the player chose last, or else the one played last, or the first. */
export function lastServer(): ServerVO | undefined {
  const { serversList = [], lastWorldIds = [] } = Core.externalParams!;
  const stored = Number.parseInt(`${globalThis.platform!.other.getLocalStorage('lastSvr')}`, 10);
  return withId(serversList, stored || lastWorldIds[0])[0] ?? serversList[0];
}

/**
 * Returns the tabs of the server list. The first one contains the servers on which the account has a role, if there are
 * any.
 */
export function serverGroups(): ServerGroup[] {
  const { serversList = [], groupSvrList = [], lastWorldIds = [] } = Core.externalParams!;
  if (lastWorldIds.length === 0) return groupSvrList;
  const data = lastWorldIds.flatMap((id) => withId(serversList, id));
  return [{ name: HISTORY, data, tuijian: false }, ...groupSvrList];
}

/** Returns the servers with an id, which may be a number or a text. */
const withId = (servers: readonly ServerVO[], id: unknown): ServerVO[] =>
  servers.filter((server) => looseEquals(server.id, id));

export type ServerState = 'closed' | 'hot' | 'free';

export function stateOf({ inMaintenance, hot }: ServerVO): ServerState {
  if (inMaintenance === 1) return 'closed';
  return hot === 1 ? 'hot' : 'free';
}

export const stateTexts: Record<ServerState, string> = {
  closed: '维护',
  hot: '火爆',
  free: '流畅',
};
