import type { ChargeBagDTO } from '#framework/net/messages.generated';
import { doSort } from '#framework/values/lists';

/** Packs that are sold once for real money. Those still to be had come first. */
export class ChaozhiGiftModel {
  list: ChargeBagDTO[] = [];

  take(list: ChargeBagDTO[] = []): void {
    this.list = doSort(list, 'state');
  }

  /** Gives the pack, if there is such one. */
  bought(id: string): ChargeBagDTO | undefined {
    const pack = this.list.find((each) => each.id === id);
    if (pack) pack.state = 1;
    doSort(this.list, 'state');
    return pack;
  }
}
