import type { ZeroGiftDTO } from '#framework/net/messages.generated';

/** Gifts whose price comes back when the event ends. */
export class ZeroGiftModel {
  startTime = 0;
  /** 0 without an offer. */
  endTime = 0;
  gifts: readonly ZeroGiftDTO[] = [];
}
