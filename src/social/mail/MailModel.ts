import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { MailDTO } from '#framework/net/messages.generated';
import { remove } from '#framework/values/lists';

const MOST = 100;
const NEW = 0;

export const isNew = ({ type }: MailDTO): boolean => type === NEW;
export const hasGoods = ({ itemDTO = [] }: MailDTO): boolean => itemDTO.length > 0;
/** Returns whether a mail contains unclaimed items. */
export const isGift = (mail: MailDTO): boolean => isNew(mail) && hasGoods(mail);

/** Mails of the hero: those with items to claim first, then the newest. */
export class MailModel {
  mailDTO: MailDTO[] = [];

  getMailSteak(): boolean {
    return this.mailDTO.some(isGift);
  }

  /** Claims the items of one mail, or of all. */
  getAllMailReward(mailId?: number): void {
    const all = () => this.mailDTO.filter(isGift).map((mail) => mail.mailId!);
    getProxySync(ServiceId.MAIL)?.getMailItems_C2S({
      mailIds: mailId === undefined ? all() : [mailId],
    });
  }

  deleteAllMailReward(): void {
    getProxySync(ServiceId.MAIL)?.oneKeyDelete_C2S();
  }

  // ---- updates from the server

  replace(mails: MailDTO[]): void {
    this.mailDTO = mails;
    this.changed();
  }

  add(mail: MailDTO): void {
    const { mailDTO } = this;
    mailDTO.push(mail);
    if (mailDTO.length > MOST) {
      remove(
        mailDTO,
        mailDTO.reduce((oldest, each) => (each.addTime! < oldest.addTime! ? each : oldest)),
      );
    }
    this.changed();
  }

  /** Updates the changed mails and returns them. */
  update(changes: readonly MailDTO[]): MailDTO[] {
    const changed = changes.flatMap(({ mailId, type }) => {
      const mail = this.mailDTO.find((each) => each.mailId === mailId);
      return mail ? [Object.assign(mail, { type })] : [];
    });
    this.changed();
    return changed;
  }

  removeAll(mailIds: readonly number[]): void {
    this.replace(this.mailDTO.filter(({ mailId }) => !mailIds.includes(mailId!)));
  }

  private changed(): void {
    this.mailDTO.sort(
      (one, other) => one.type! - other.type! || other.addTime! - one.addTime! || 0,
    );
    dispatch(Events.MAIL_LIST_CHANGED);
  }
}
