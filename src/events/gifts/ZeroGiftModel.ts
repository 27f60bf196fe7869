import type { ZeroGiftDTO } from '#framework/net/messages.generated';

/** State of the gifts whose price is refunded when the event ends. */
export class ZeroGiftModel {
  startTime = 0;
  /** End time of the event; 0 without one. */
  endTime = 0;
  gifts: readonly ZeroGiftDTO[] = [];
}
