import { type Answer, type AnswerRules, readAnswer } from '../common/answer';
import { UrlBuilder } from '../common/UrlBuilder';
import type { PlatformFacade } from '../facade/PlatformFacade';
import type { AccountRecord, Failure, IdentityListener } from '../types';

type Fields = Record<string, unknown>;

/** Base class of all services. Stores who the player is, and sends requests with a controller and an action. */
export abstract class PlatformService implements IdentityListener {
  channelid = 0;
  gameid = 0;
  isoffical = false;
  owner!: PlatformFacade;
  accountid?: string;
  sessionid?: string;
  nickname = '';
  fromid = '';
  localid = '';
  wid?: string;
  sid?: string;
  ptid?: string;
  protected urlbd?: UrlBuilder;

  init(
    channelid: number,
    gameid: number,
    isoffical: boolean,
    owner: PlatformFacade,
    url: string,
  ): void {
    this.channelid = channelid;
    this.gameid = gameid;
    this.isoffical = isoffical;
    this.owner = owner;
    this.urlbd = new UrlBuilder(url);
  }

  setAccountID(accountId: string, sessionId: string, account?: AccountRecord): void {
    this.accountid = accountId;
    this.sessionid = sessionId;
    if (!account) return;
    this.wid = account.wid;
    this.sid = account.sid;
    this.ptid = account.ptid;
  }

  setNickName(name: string): void {
    this.nickname = name;
  }

  setFromAppID(appId: string): void {
    this.fromid = appId;
  }

  setLocalUUID(uuid: string): void {
    this.localid = uuid;
  }

  /** Fields that identify the player, in the order that the account services expect */
  protected get ids(): Fields {
    return { account_id: this.accountid, session_id: this.sessionid };
  }

  /** Fields that identify the player, in the order that all other services expect */
  protected get session(): Fields {
    return { session_id: this.sessionid, account_id: this.accountid };
  }

  /** Returns the address of a request with the fields in their order. Missing ones are left out. */
  protected address(controller: string, action: string, fields: Fields = {}): string {
    const url = this.urlbd!.clear().addKV('c', controller).addKV('a', action);
    for (const [key, value] of Object.entries(fields)) url.addKV(key, value);
    return url.baseurl;
  }

  protected ask(
    controller: string,
    action: string,
    fields: Fields,
    success?: (answer: Answer) => void,
    failure?: Failure,
    rules?: AnswerRules,
  ): void {
    if (!this.urlbd) {
      failure?.(0, -1234, 'not inited!');
      return;
    }
    this.owner.httpClient.httpGet(
      this.address(controller, action, fields),
      (text) => readAnswer(text, success, failure, rules),
      (code, text) => failure?.(code, 0, text),
    );
  }
}
