import type { EntryDTO7, GiftDTO } from '#framework/net/messages.generated';

/** State of the sale of discounted gifts, by tab. */
export class GiftActivityModel {
  tabs: EntryDTO7[] = [];
  readonly gifts = new Map<string, GiftDTO[]>();
  /** The gift whose title and end time are shown at the top of the screen. */
  curTitle: GiftDTO | undefined;
}
