import { Core } from '#framework/core/Core';
import { type ServerGroup, ServerVO } from '#framework/core/ServerVO';
import { traceRelease } from '#framework/log/log';
import type { ServerListReply } from '../adapter/GamePlatform';
import { settings } from '../settings';

/** Requests the server list. Returns the notice for players that comes with it, which may be empty. */
export async function requestServerList(): Promise<string> {
  const { data } = await globalThis.platform!.requestServerList();
  traceRelease('get serves succeed: ');
  const params = Core.externalParams!;
  // Keep the known servers if the service with the server list can't be reached.
  if (params.serversList?.length && listOf(data.servers).length === 0) return '';
  params.lastWorldIds = listOf(data.lastWorldIds) as number[];
  params.newPlayer = data.newPlayer ?? 0;
  params.gm = data.gm ?? 0;
  params.uid = globalThis.wxUserData.getOpenId() ?? params.uid;
  readServers(data);
  const notice = data.notice ? plainText(data.notice) : '';
  const isNewAccount = params.lastWorldIds.length === 0 && params.pid !== 'dev';
  Core.isAutoSelectServer = isNewAccount && !notice && params.serversList!.length > 0;
  return notice;
}

/** Server list for developers who have received none. It contains a server on their own machine. */
const ownServers = () => [
  { name: '开发', data: [{ name: '开发', id: 1, ip: settings.developmentServer, port: 6001 }] },
];

function readServers({ servers, gm }: ServerListReply): void {
  const params = Core.externalParams!;
  params.servers = listOf(servers);
  if (params.servers.length === 0 && params.pid === 'dev') params.servers = ownServers();
  params.groupSvrList = (params.servers as { name: string; data: unknown }[])
    .filter((group) => group)
    .map(({ name, data }) => readGroup(name, listOf(data) as object[], gm === 1));
  params.serversList = params.groupSvrList.flatMap(({ data }) => data);
}

function readGroup(name: string, entries: object[], seesHidden: boolean): ServerGroup {
  const data = entries
    .map(ServerVO.decodeInfo)
    .filter(({ isHidden }) => seesHidden || isHidden !== 1);
  return { name, data, tuijian: data.some(({ isNew }) => isNew === 1) };
}

/**
 * Returns the value if it is a list, otherwise an empty list. The reply comes from outside, so it may contain anything.
 */
const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** Converts the HTML paragraphs of a notice to plain text. */
export const plainText = (html: string): string =>
  html.replaceAll('<p>', '').replaceAll('</p>', '\n');
