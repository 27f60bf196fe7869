import type {
  ActivityDTO,
  EntryDTO6,
  EntryDTO7,
  ExchangeDTO,
} from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** What the server has put under the roof of the hub, tab by tab. */
export class AllActivityModel {
  tabs: EntryDTO7[] = [];
  readonly charges = new Map<string, ActivityDTO[]>();
  readonly exchanges = new Map<string, ExchangeDTO[]>();
  /** Says how long the events last. Exchanges have no end of their own. */
  curTitle: ActivityDTO | undefined;

  wheelitem: ActivityDTO | undefined;
  wheelType = 0;
  /** How many yuan a spin asks for. */
  wheelMoney = 0;
  wheelExplain = '';
  availableCount = 0;
  rechargeMoney = 0;
  wheelReward: EntryDTO6 | undefined;

  /** 1 when something on a tab can be had. */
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
