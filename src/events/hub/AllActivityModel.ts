import type {
  ActivityDTO,
  EntryDTO6,
  EntryDTO7,
  ExchangeDTO,
} from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** State of the events that share a screen, by tab. */
export class AllActivityModel {
  tabs: EntryDTO7[] = [];
  readonly charges = new Map<string, ActivityDTO[]>();
  readonly exchanges = new Map<string, ExchangeDTO[]>();
  /**
   * The event whose title and end time the screen shows. Exchanges have none of their own: those of the event shown
   * before them stay.
   */
  curTitle: ActivityDTO | undefined;

  wheelitem: ActivityDTO | undefined;
  wheelType = 0;
  /** Top-up in yuan that earns a spin of the wheel. */
  wheelMoney = 0;
  wheelExplain = '';
  availableCount = 0;
  rechargeMoney = 0;
  wheelReward: EntryDTO6 | undefined;

  /** Returns the red dot of a tab: 1 if the player can claim something, else 0. */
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
