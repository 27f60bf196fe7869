/*
 * Lists the mails of the account, collects their attachments, marks them and counts the unread
 * ones. Each request carries the session, and the success callbacks of attachments and marks
 * return the caller's own ids.
 */
import type { Failure } from '../types';
import { PlatformService } from './PlatformService';

type MailId = string | number;

/** Mails from the operator to the player's account. */
export class PlatformMailService extends PlatformService {
  reqMailList(success?: (mails: unknown[]) => void, failure?: Failure): void {
    this.ask(
      'Mail',
      'getMailList',
      this.session,
      ({ maillist }) => {
        // An empty list is a success. Only an answer without a list fails.
        if (maillist) success?.(maillist);
        else failure?.(0, -1, 'maillist is not obj');
      },
      failure,
    );
  }

  reqGetAttachment(
    ids: MailId | MailId[],
    success?: (ids: MailId[]) => void,
    failure?: Failure,
  ): void {
    // Accepts one id or several: 7 is sent as '7', and [7, 8] as '7,8'.
    const list = [ids].flat();
    const fields = { ...this.session, mail_ids: list.join() };
    this.ask('Mail', 'getAttachment', fields, () => success?.(list), failure);
  }

  reqMarkMail(id: MailId, success?: (id: MailId) => void, failure?: Failure): void {
    const fields = { ...this.session, mailid: id, flag: 1 };
    this.ask('Mail', 'markMail', fields, () => success?.(id), failure);
  }

  reqGetUnreadMailCount(success?: (count: number) => void, failure?: Failure): void {
    this.ask(
      'Mail',
      'getUnreadMailCnt',
      this.session,
      ({ unread_mail_cnt }) => success?.(unread_mail_cnt),
      failure,
    );
  }
}
