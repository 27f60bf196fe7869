import { Core } from '#framework/core/Core';
import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { groupBy } from '../grouping';
import type { GemCfg } from './GemCfg';

interface GemPart {
  /** Number of breakthroughs that unlock the third gem slot. `vipLv` is the VIP level that unlocks the fourth. */
  xLv: number;
  vipLv: number;
  maxLv: number;
  /** Gem of level 1 for the equipment slot */
  cfg: GemCfg | undefined;
}

/** Progress of the hero that unlocks gem slots */
interface Standing {
  xiuxianTitle: number;
  vipLevel: number;
}

/** Gems that fit each equipment slot, and the unlocked gem slots */
export class GemDB extends BaseDB {
  private readonly parts: Table<GemPart> = {};

  override init(): void {
    for (const [part, gems] of Object.entries(groupBy(this.rows('Gem'), (gem) => gem.equipPart))) {
      this.parts[part] = {
        xLv: Math.max(...gems!.map(({ transmigration }) => transmigration)),
        vipLv: Math.max(...gems!.map(({ vip }) => vip)),
        maxLv: Math.max(...gems!.map(({ level }) => level)),
        cfg: gems!.find(({ level }) => level === 1),
      };
    }
  }

  getTj(part: number): GemPart | undefined {
    return this.parts[part];
  }

  getSlotOpenStatus(part: number, slot: number, hero: Standing | undefined = Core.hero): boolean {
    const gems = this.parts[part];
    if (!gems) return false;
    if (slot === 3) return (hero?.xiuxianTitle ?? 0) >= gems.xLv;
    return slot !== 4 || (hero?.vipLevel ?? 0) >= gems.vipLv;
  }
}
