import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { MailGiftMediator } from '#social/mail/MailGiftMediator';
import { hasGoods, MailModel } from '#social/mail/MailModel';
import { give, type Values } from './values';

/** Friends, camps, couples and fights against other players. */
export const social: Values = {
  [ScreenId.MAIL_GIFT]: () =>
    give<MailGiftMediator>(ScreenId.MAIL_GIFT, (gift) =>
      gift.showMail(singleton(MailModel).mailDTO.find(hasGoods)!),
    ),
};
