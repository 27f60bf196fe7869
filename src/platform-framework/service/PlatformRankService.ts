/*
 * Reads the operator's leaderboards and sends scores to them, with the name and the picture under
 * which the player appears. Those two are set in advance or, for the name, taken from the owner
 * when a score is sent.
 */
import type { Answer } from '../common/answer';
import { settings } from '../settings';
import type { Failure, UserProfile } from '../types';
import { GamesApiService } from './GamesApiService';

/** An entry of a leaderboard. Ranks are counted from 1. */
export interface RankNeighbour {
  rank: number;
  score: number;
  nickname: string;
  avatar: string;
}

type RankCallback = (
  records: unknown[],
  userRank: number,
  userScore: number,
  userTitle: string,
) => void;

/** The operator's leaderboards for small games. */
export class PlatformRankService extends GamesApiService {
  protected readonly path = 'api/games';
  avatar_url = '';
  /**
   * The records of the last successful request; a failed one leaves them as they are.
   */
  recordList: unknown[] = [];

  override setNickName(name: string): void {
    // An empty name becomes a placeholder, so `canShowSelf` is true after any call.
    this.nickname = name || '匿名玩家';
  }

  setAvatar(address?: string): void {
    this.avatar_url = address || settings.defaultAvatar;
  }

  setUserInfo({ avatar_url }: Partial<UserProfile>): void {
    if (avatar_url) this.setAvatar(avatar_url);
  }

  canShowSelf(): boolean {
    return Boolean(this.nickname || this.avatar_url);
  }

  /** Requests the leaderboard. Its ranks are counted from 0, unlike those of `updateRank`. */
  reqRankList(success: RankCallback, failure?: Failure): void {
    const read = ({ records, userRank, userScore, userTitle }: Answer): void => {
      if (!records) {
        failure?.(0, -1, 'ranklist is not obj');
        return;
      }
      this.recordList = records;
      success(records, userRank, userScore, userTitle);
    };
    this.httpPost('/rank', this.player, read, failure);
  }

  /** Sends a score. The callback receives the player's entry, and the entries above and below it. */
  updateRank(
    score: number,
    success: (neighbours: RankNeighbour[]) => void,
    failure?: Failure,
  ): void {
    // Assigned directly, without the placeholder, so the check below can still find that no name
    // is known.
    this.nickname ||= this.owner?.nickName ?? '';
    // Before `init` this check is skipped, so that the request itself fails with 'not inited!'.
    if (this.isReady && !this.canShowSelf()) {
      failure?.(0, -1234, 'not login!');
      return;
    }
    // Read now, so the entry shows what was sent even if the name changes before the answer.
    const { nickname, avatar_url: avatar } = this;
    const read = ({ preRecord, userRank, userScore, nextRecord }: Answer): void => {
      const own = { rank: userRank, score: userScore, avatar, nickname };
      // The first and the last player lack a neighbour, and the filter drops the gap. For a first
      // place, `userRank` 0 and a next rank of 1 become 1 and 2.
      const neighbours: RankNeighbour[] = [preRecord, own, nextRecord].filter(Boolean);
      success(neighbours.map((entry) => ({ ...entry, rank: entry.rank + 1 })));
    };
    const body = { ...this.player, score, nickname, avatar, needType: 1 };
    this.httpPost('/rank/update', body, read, failure);
  }

  rankChallenge(
    _unused: unknown,
    success: (users: unknown) => void,
    failure?: Failure,
    count = 10,
  ): void {
    const path = `/rank/challenge/0/${this.owner?.accountID}/${count}`;
    this.httpGet(path, ({ users }) => success(users), failure);
  }

  /** Converts the fields of a record to a query text. */
  jsonToKeyVal(record: Record<string, string | number>): string {
    // Keys and values are both encoded: { a: 'x y', b: 2 } gives 'a=x%20y&b=2'.
    return Object.entries(record)
      .map((pair) => pair.map(encodeURIComponent).join('='))
      .join('&');
  }

  private get player(): object {
    return {
      gameId: this.gameid,
      channelId: this.channelid,
      accountId: this.owner?.accountID,
    };
  }
}
