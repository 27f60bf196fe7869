/** Functions of the game server that the operator's services need. */
export interface GameWorld {
  /** Returns the ids of the servers on which the account has a role, the last played first. */
  lastWorldIds(openId: string): number[];
  gameServers(): { id: number; name: string; port: number }[];
  /** Creates an order for a role. Returns undefined if nothing is sold under this id. */
  placeOrder(
    roleId: number,
    goodsId: string,
  ): { id: string; name: string; rmb: number } | undefined;
  /** Delivers a paid order. Returns false if there is no such order. */
  confirmPayment(orderId: string): boolean;
}

export interface PlatformRequest {
  /** Controller and action of a service, such as "Login.auth", or else the path. */
  action: string;
  /** Host name in the request. The game servers have the same host. */
  host: string;
  query: URLSearchParams;
  body: string;
}

type Answer = (request: PlatformRequest, world: GameWorld) => object;

const accepted = { errcode: 0 };
/** Some replies contain a JSON text within the JSON. */
const toJson = JSON.stringify;

const answers: Record<string, Answer> = {
  '/vdkogate/common/login.aspx': serverList,
  'Config.read': () => ({
    ...accepted,
    KVList: toJson([
      { key: 'blackTech', value: 1 },
      { key: 'openPay', value: 1 },
    ]),
  }),
  'Config.share': () => ({ ...accepted, share_info: [] }),
  'Login.auth': account,
  'CloudStorage.getStorage': () => ({ ...accepted, KVList: [] }),
  'GoProxy.checkRegisterReward': () => ({ code: 0 }),
  'GoProxy.registerReward': () => ({ code: 1 }),
  'Pay.preOrder': preOrder,
  'Pay.paid': ({ query }, world) =>
    world.confirmPayment(query.get('orderId') ?? '')
      ? accepted
      : { errcode: 1, errmsg: '没有这个订单' },

  'MsgQueue.getMsgList': () => ({ ...accepted, msglist: [] }),
  'Mail.getMailList': () => ({ ...accepted, maillist: [] }),
  'Mail.getUnreadMailCnt': () => ({ ...accepted, unread_mail_cnt: 0 }),
  'Fission.getChild': () => ({ ...accepted, nodes: [] }),
  'Fission.getFriendsDetail': () => ({ ...accepted, nodes: [] }),
  'DailyMission.getInviteeList': () => ({ ...accepted, invitee_list: [] }),
  'AchievementShare.getInviteeList': () => ({ ...accepted, invitee_list: [] }),
  'Exchange.reportScore': () => ({ ...accepted, exchange_code: 'A1' }),

  '/api/gift/list': () => ({ ...accepted, result: [] }),
  '/api/games/rank': () => ({
    ...accepted,
    records: [],
    userRank: 0,
    userScore: 0,
    userTitle: '',
  }),
  '/api/games/rank/update': ({ body }) => ({
    ...accepted,
    userRank: 0,
    userScore: JSON.parse(body).score,
  }),
};

export function answerTo(request: PlatformRequest, world: GameWorld): object {
  if (request.action.startsWith('/api/games/rank/challenge/')) return { ...accepted, users: [] };
  return answers[request.action]?.(request, world) ?? accepted;
}

function serverList({ host, query }: PlatformRequest, world: GameWorld): object {
  const lastWorldIds = world.lastWorldIds(query.get('openId') ?? '');
  const state = { inMaintenance: 0, hot: 0, isNew: 1, isHidden: 0 };
  const data = world.gameServers().map((server) => ({ ...server, ip: host, ...state }));
  return {
    lastWorldIds,
    servers: [{ name: '全部', data }],
    newPlayer: lastWorldIds.length > 0 ? 0 : 1,
    gm: 0,
  };
}

function preOrder({ query }: PlatformRequest, world: GameWorld): object {
  const order = world.placeOrder(Number(query.get('uid')), query.get('produce') ?? '');
  if (!order) return { errcode: 1, errmsg: '商品已下架' };
  const { id: orderId, name, rmb } = order;
  return { prepayId: toJson({ orderId, name, rmb }) };
}

/** Creates the account of the user named by the token. There are no passwords. */
function account({ query }: PlatformRequest): object {
  const user = query.get('token') ?? '';
  return {
    ...accepted,
    account_id: `account-${user}`,
    session_id: `session-${user}`,
    openid: `open-${user}`,
    nickname: user,
    avatar_url: '',
    sex: 0,
    channel: 7103,
    activated: 1,
    server_time: Math.floor(Date.now() / 1000),
  };
}
