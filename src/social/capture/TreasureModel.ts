import { timerUtil } from '#framework/clock/timerUtil';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { CaptureTargetDTO } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { upperLayers } from '#framework/upperLayers';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { UseKind } from '#tables/items/UseKind';
import type { GodRuneCfg } from '#tables/rune/GodRuneCfg';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { BagProxy } from '#ui/bag/BagProxy';

export const CAPTURE_TAB = 2;
const Setting = { MOST: 73, A_DAY: 133 } as const;
const LOWEST = 2;

/** State of the capture of rune fragments from other players. */
export class TreasureModel {
  /** Players who may have the wanted fragment. */
  targetDic: readonly CaptureTargetDTO[] = [];
  /** Energy of the hero. Each fight costs one point. */
  jingli = 0;
  /** Number of energy purchases today. */
  buyCount = 0;
  /** Time at which the next point of energy is restored; 0 when none is due. */
  recoveryTime = 0;
  /** Number of energy points restored today. */
  replyCount = 0;
  /** Time until which other players cannot capture the hero's fragments. */
  noFightTime = 0;
  /** Rune fragment that the player wants to capture. */
  item: ItemCfg | undefined;
  curRune: GodRuneCfg | undefined;
  private runeByFragment: ReadonlyMap<string, GodRuneCfg> | undefined;

  init(): void {
    timerUtil.add(1000, this.tick, this);
  }

  /** Restores energy over time, also while its screen is closed. */
  tick(): void {
    const isDue = this.recoveryTime > 0 && this.recoveryTime <= DateUtils.serverTime;
    if (isDue && this.replyCount < this.maxCount) {
      getProxySync(ServiceId.RUNE)?.runeCaptureUpdateCount_C2S();
    }
  }

  /** Maximum number of energy points restored a day. */
  get maxCount(): number {
    return ConfigDB.getNumber(Setting.A_DAY);
  }

  get mostEnergy(): number {
    return ConfigDB.getNumber(Setting.MOST);
  }

  setEnergy(energy: number): void {
    this.jingli = energy;
    if (energy >= this.mostEnergy) this.recoveryTime = 0;
  }

  private get runes(): GodRuneCfg[] {
    return Object.values(singleton(GoodsConfigParse).getAllRuneItems()) as GodRuneCfg[];
  }

  /** Returns the runes of the lowest rarity and those of which the hero has a fragment, the rarest first. */
  findTreasure(): GodRuneCfg[] {
    this.runeByFragment ??= new Map(
      this.runes.flatMap((rune) => rune.compose.map((fragment) => [fragment, rune] as const)),
    );
    const found = new Set(this.runes.filter(({ rareLevel }) => rareLevel === LOWEST));
    for (const { cfg } of singleton(BagProxy).getItemListByType(BagType.RUNES)) {
      const rune = cfg.type === UseKind.RUNE_FRAGMENT && this.runeByFragment.get(cfg.id);
      if (rune) found.add(rune);
    }
    return [...found].sort(
      (one, other) => other.rareLevel - one.rareLevel || Number(other.id) - Number(one.id),
    );
  }

  /** Returns whether the hero has all fragments of the rune. */
  getPartSteak({ compose }: GodRuneCfg): boolean {
    const bag = singleton(BagProxy);
    return compose.length > 0 && compose.every((id) => bag.getItemCountByItemID(id) > 0);
  }

  updateSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.ARENA, CAPTURE_TAB)) return false;
    return this.jingli > 0 || this.findTreasure().some((rune) => this.getPartSteak(rune));
  }
}
