import type {
  ActivityDTO,
  EntryDTO6,
  EntryDTO7,
  ExchangeDTO,
} from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** State of the events on the collecting page, by tab. */
export class AllActivityModel {
  tabs: EntryDTO7[] = [];
  readonly charges = new Map<string, ActivityDTO[]>();
  readonly exchanges = new Map<string, ExchangeDTO[]>();
  /** Title and end time of the events. Exchanges have no end time of their own. */
  curTitle: ActivityDTO | undefined;

  wheelitem: ActivityDTO | undefined;
  wheelType = 0;
  /** Top-up in yuan that earns a spin of the wheel. */
  wheelMoney = 0;
  wheelExplain = '';
  availableCount = 0;
  rechargeMoney = 0;
  wheelReward: EntryDTO6 | undefined;

  /** Updates the red dot of a tab: 1 when something can be claimed. */
  updateTypeSteak(
    type: string,
    rows: ReadonlyMap<string, readonly (ActivityDTO | ExchangeDTO)[]>,
  ): number {
    return Number(rows.get(type)?.some(({ state }) => state === RewardState.READY) ?? false);
  }

  light(type: string, isDue: number): void {
    const tab = this.tabs.find(({ key }) => key === type);
    if (tab) tab.value4 = isDue;
  }

  updateSteak(): boolean {
    return this.tabs.some(({ value4 }) => value4 === 1);
  }
}
