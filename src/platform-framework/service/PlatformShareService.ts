/*
 * Turns invitations between players into requests to the operator's service. The public methods
 * choose controller, action and fields, then hand over to one of two private helpers, which put
 * the session fields in front and call the inherited `ask`. Before `init` has run, `ask` sends
 * nothing and reports -1234 to the failure callback. The profile from `setUserInfo` goes out only
 * with accepted invitations, so it has to be set before them.
 */
import type { Answer } from '../common/answer';
import type { Failure, UserProfile } from '../types';
import { PlatformService } from './PlatformService';

type Id = string | number;
type AnswerCallback = (answer: Answer) => void;

/** Accepts invitations by other players, and requests the results of the player's own invitations. */
export class PlatformShareService extends PlatformService {
  sex?: number;
  avatar_url?: string;

  /**
   * Overwrites both fields on each call, so passing only `sex` clears an avatar address set
   * earlier.
   */
  setUserInfo({ sex, avatar_url }: Partial<UserProfile>): void {
    this.sex = sex;
    this.avatar_url = avatar_url;
  }

  acceptInvite(businessNo: Id, inviter?: Id, success?: () => void, failure?: Failure): void {
    // An empty or zero number ends the call silently: neither callback runs, so a caller must not
    // wait for one.
    if (!businessNo) return;
    // The order of the keys matters, because `address` writes the fields in the order in which
    // they were inserted. A missing inviter, or the id 0, is sent as an empty text.
    const fields = { business_no: businessNo, inviter_id: inviter || '' };
    // This action has one more code that counts as success than the other invitations, which pass
    // only 0 and 1.
    this.accept('Fission', 'accept', fields, [0, 1, 2], success, failure);
  }

  queryShareStat(businessNo: Id, success?: (nodes: unknown) => void, failure?: Failure): void {
    const fields = { business_no: businessNo };
    this.query('Fission', 'getChild', fields, ({ nodes }) => success?.(nodes), failure);
  }

  queryShareDetail(businessNo: Id, success?: (nodes: unknown) => void, failure?: Failure): void {
    const fields = { business_no: businessNo };
    this.query('Fission', 'getFriendsDetail', fields, ({ nodes }) => success?.(nodes), failure);
  }

  acceptDailyInvite(param: Id, inviter?: Id, success?: () => void, failure?: Failure): void {
    const fields = { inviter_id: inviter || '', activity_param: param };
    this.accept('DailyMission', 'acceptInvite', fields, [0, 1], success, failure);
  }

  queryDailyShareStat(param: Id, success?: AnswerCallback, failure?: Failure): void {
    this.query('DailyMission', 'getInviteeNum', { activity_param: param }, success, failure);
  }

  queryDailyShareDetail(param: Id, success?: (invitees: unknown) => void, failure?: Failure): void {
    const read: AnswerCallback = ({ invitee_list }) => success?.(invitee_list);
    this.query('DailyMission', 'getInviteeList', { activity_param: param }, read, failure);
  }

  acceptRelayInvite(param: Id, inviter?: Id, success?: () => void, failure?: Failure): void {
    const fields = { inviter_id: inviter || '', activity_param: param };
    this.accept('Relay', 'acceptInvite', fields, [0, 1], success, failure);
  }

  queryRelayShareStat(param: Id, success?: AnswerCallback, failure?: Failure): void {
    this.query('Relay', 'getInviteeNum', { activity_param: param }, success, failure);
  }

  acceptAchivementInvite(
    achievements: unknown[],
    inviter?: Id,
    success?: () => void,
    failure?: Failure,
  ): void {
    // Each field becomes a single value in the address, so the nested list has to be turned into
    // text first, for example `[[1001,100]]`.
    const list = JSON.stringify(achievements);
    const fields = { inviter_id: inviter || '', relate_achivements: list };
    this.accept('AchievementShare', 'acceptInvite', fields, [0, 1], success, failure);
  }

  queryAchievementShareStat(ids: Id[], success?: AnswerCallback, failure?: Failure): void {
    // Joins the ids with commas: `[3, 7]` becomes `3,7`, and an empty list becomes an empty text.
    const fields = { achievement_ids: ids.join() };
    this.query('AchievementShare', 'getInviteeNum', fields, success, failure);
  }

  queryAchievementShareDetail(
    ids: Id[],
    success?: (invitees: unknown) => void,
    failure?: Failure,
  ): void {
    const fields = { achievement_ids: ids.join() };
    const read: AnswerCallback = ({ invitee_list }) => success?.(invitee_list);
    this.query('AchievementShare', 'getInviteeList', fields, read, failure);
  }

  queryActionCode(score: number, success?: (code: string) => void, failure?: Failure): void {
    const read: AnswerCallback = ({ exchange_code }) => success?.(exchange_code);
    this.query('Exchange', 'reportScore', { score }, read, failure);
  }

  /** Accepts an invitation. A repeated one has an error code of its own, but counts as success. */
  private accept(
    controller: string,
    action: string,
    fields: object,
    accepted: number[],
    success?: () => void,
    failure?: Failure,
  ): void {
    const { nickname, sex, avatar_url } = this;
    // Later entries win where keys are equal, so the profile would replace a field of the same
    // name. The spread keeps the session id and account id at the start of the query.
    const all = { ...this.session, ...fields, nickname, sex, avatar_url };
    this.ask(controller, action, all, () => success?.(), failure, { accepted });
  }

  /**
   * Passes no answer rules, unlike `accept`, so the defaults of `readAnswer` decide what counts as
   * success.
   */
  private query(
    controller: string,
    action: string,
    fields: object,
    success?: AnswerCallback,
    failure?: Failure,
  ): void {
    this.ask(controller, action, { ...this.session, ...fields }, success, failure);
  }
}
