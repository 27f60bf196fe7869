import type { ChargeBagDTO } from '#framework/net/messages.generated';
import { doSort } from '#framework/values/lists';

/** Packs that can be bought once for real money, available ones first. */
export class ChaozhiGiftModel {
  list: ChargeBagDTO[] = [];

  take(list: ChargeBagDTO[] = []): void {
    this.list = doSort(list, 'state');
  }

  /** Marks a pack as bought. Returns it, or undefined if it is unknown. */
  bought(id: string): ChargeBagDTO | undefined {
    const pack = this.list.find((each) => each.id === id);
    if (pack) pack.state = 1;
    doSort(this.list, 'state');
    return pack;
  }
}
