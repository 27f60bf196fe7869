import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { GodBookModel } from './GodBookModel';
import { GodBookService } from './GodBookService';

export const godbook: Feature = {
  services: { [ServiceId.GOD_BOOK]: GodBookService },
  screens: {
    [ScreenId.GOD_BOOK]: 'GodBookMediator',
    [ScreenId.GOD_BOOK_INFO]: 'GodBookInfoMediator',
  },
  badges: { [Badge.GOD_BOOK]: () => singleton(GodBookModel).updateAllSteak() },
};
