import { Core } from '#framework/core/Core';
import { BaseDB } from '../BaseDB';
import type { VIPCfg } from './VIPCfg';

/** Index of the privileges of the hero's VIP level. */
export class VIPDB extends BaseDB {
  private readonly levels = this.table('VIP');
  readonly vipList = this.rows('VIP');
  readonly maxLevel = this.vipList.at(-1)?.id ?? 0;
  readonly minPersonSweepLevel = this.vipList.find(({ personalSweep }) => personalSweep > 0)?.id;

  getCfg(): VIPCfg | undefined {
    return this.heroLevel() ?? this.levels[0];
  }

  /** Returns the number of free messages per day in a chat channel, 1 to 3. */
  getMaxChatCount(channel: number): number | undefined {
    const level = this.heroLevel();
    return [level?.channel1, level?.channel2, level?.channel3][channel - 1];
  }

  /** Returns the price of further messages in a chat channel. */
  getChatCost(channel: number): number | undefined {
    const level = this.heroLevel();
    return [level?.channelCost1, level?.channelCost2, level?.channelCost3][channel - 1];
  }

  private heroLevel(): VIPCfg | undefined {
    return this.levels[Core.hero?.vipLevel ?? 0];
  }
}
