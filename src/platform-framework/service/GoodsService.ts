/*
 * Builds the requests for gifts on top of the shared GET and POST methods. The list needs just the
 * game and the channel, while exchanges and deliveries go through `order`, which adds the account
 * and its session.
 */
import type { Answer } from '../common/answer';
import type { Failure } from '../types';
import { GamesApiService } from './GamesApiService';

type Id = string | number;
type AnswerCallback = (answer: Answer) => void;

/** Lists the gifts of the operator, exchanges them, and orders their delivery. */
export class GoodsService extends GamesApiService {
  protected readonly path = 'api/gift';

  giftList(success: (gifts: unknown) => void, failure?: Failure): void {
    const query = `gameId=${this.gameid}&channelId=${this.channelid}`;
    this.httpGet(`/list?${query}`, ({ result }) => success(result), failure);
  }

  reqExchange(giftId: Id, listId: Id, success: AnswerCallback, failure?: Failure): void {
    const game = { gameId: this.gameid, channelId: this.channelid };
    this.order('/exchange', { ...game, giftId, listId }, success, failure);
  }

  phoneRecharge(recordId: Id, phone: string, success: AnswerCallback, failure?: Failure): void {
    this.order('/tel', { recordId, phone }, success, failure);
  }

  itemExchange(recordId: Id, phone: string, success: AnswerCallback, failure?: Failure): void {
    this.order('/goods', { recordId, phone }, success, failure);
  }

  private order(path: string, fields: object, success: AnswerCallback, failure?: Failure): void {
    // Without an owner both values are undefined, and `JSON.stringify` leaves them out of the
    // body. `fields` is spread last, so its entries would win over these. The body is declared as
    // JSON instead of the default plain text.
    const { accountID, sessionID } = this.owner ?? {};
    const body = { accountId: accountID, sessionId: sessionID, ...fields };
    this.httpPost(path, body, success, failure, 'application/json');
  }
}
