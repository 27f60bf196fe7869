/*
 * Sends GET and POST requests below an address that `init` derives from the operator's address,
 * and sorts each outcome into a success or a failure. Subclasses supply the path and call
 * `httpGet` or `httpPost`, which both end in `send`.
 */
import type { Answer } from '../common/answer';
import { parseRecord } from '../common/json';
import type { PlatformFacade } from '../facade/PlatformFacade';
import type { Failure } from '../types';
import { PlatformService } from './PlatformService';

/** Base class of services whose addresses start with the operator's address for games. */
export abstract class GamesApiService extends PlatformService {
  protected abstract readonly path: string;
  private url?: string;

  override init(
    channelid: number,
    gameid: number,
    isoffical: boolean,
    owner: PlatformFacade,
    url: string,
  ): void {
    super.init(channelid, gameid, isoffical, owner, url);
    // Only the first occurrence is replaced, and an address without this text is used unchanged.
    this.url = url.replace('webapp/index.php', this.path);
  }

  protected get isReady(): boolean {
    return this.url !== undefined;
  }

  protected httpGet(path: string, success: (answer: Answer) => void, failure?: Failure): void {
    this.send({ url: path }, success, failure);
  }

  protected httpPost(
    path: string,
    body: object,
    success: (answer: Answer) => void,
    failure?: Failure,
    contentType = 'text/plain;charset=UTF-8',
  ): void {
    const urldata = JSON.stringify(body);
    this.send({ url: path, smethod: 'POST', urldata, contentType }, success, failure);
  }

  private send(
    request: { url: string; smethod?: 'POST'; urldata?: string; contentType?: string },
    success: (answer: Answer) => void,
    failure?: Failure,
  ): void {
    // A request before `init` fails at once, without reaching the network.
    if (!this.url) {
      failure?.(0, -1234, 'not inited!');
      return;
    }
    this.owner.httpClient.httpsend({
      ...request,
      url: this.url + request.url,
      cbRes: (text: string) => {
        // Text that can't be read as a record fails with -1235, apart from the codes of the
        // service itself.
        const answer = parseRecord(text);
        if (!answer) failure?.(0, -1235, '');
        // Only the number 0 counts as success, not the text "0".
        else if (answer.errcode !== 0) failure?.(0, answer.errcode, answer.errmsg);
        else success(answer);
      },
      // Network errors put their code first and 0 second; failures of the answer do the opposite.
      cbErr: (code, text) => failure?.(code, 0, text),
    });
  }
}
