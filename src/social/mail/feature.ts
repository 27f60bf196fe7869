import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { MailModel } from './MailModel';
import { MailService } from './MailService';

export const mail: Feature = {
  services: { [ServiceId.MAIL]: MailService },
  screens: { [ScreenId.MAIL]: 'MailMediator', [ScreenId.MAIL_GIFT]: 'MailGiftMediator' },
  badges: { [Badge.MAIL]: () => singleton(MailModel).getMailSteak() },
};
