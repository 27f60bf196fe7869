import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { TitleService } from './TitleService';

export const getTitleService = (): TitleService | undefined =>
  facade.getProxySync<TitleService>(ServiceId.TITLE);
