import type { EntryDTO7, GiftDTO } from '#framework/net/messages.generated';

/** What the gift sale has on its tabs. */
export class GiftActivityModel {
  tabs: EntryDTO7[] = [];
  readonly gifts = new Map<string, GiftDTO[]>();
  /** Heads the screen. */
  curTitle: GiftDTO | undefined;
}
