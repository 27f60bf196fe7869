import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GemGetInfo_S2C_Msg,
  GemInfoDTO,
  GemOneKeyUpgrade_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { upperLayers } from '#framework/upperLayers';
import { GEMS_MERGED } from '#tables/balance/gems';
import { EquipDB } from '#tables/equipment/EquipDB';
import { GemDB } from '#tables/equipment/GemDB';
import { GemVO } from '#tables/equipment/GemVO';
import { GemHint, getGemHint } from '#tables/equipment/getGemHint';
import { MasteryType } from '#tables/equipment/MasteryType';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { BagProxy } from '#ui/bag/BagProxy';
import { EquipProxy } from '#ui/equip/EquipProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.GEM]: GemService;
  }
}

const TAB = 1;
const SLOTS = [1, 2, 3, 4] as const;
const WHOLE_PART = -1;

const NOTHING_TO_MERGE = 4001;

/** Messages and state of the gems in the hero's gear, and possible improvements with gems from the bag. */
export class GemService extends Service {
  /** Gems by equipment slot, and by socket in it. */
  readonly gemPartInfo: Partial<Record<number, Partial<Record<number, GemVO>>>> = {};

  override onRegister(): void {
    super.onRegister();
    this.onReply(2461, this.gemGetInfo_S2C);
    this.onReply(2462, this.gemOneKeyUpgrade_S2C);
  }

  gemGetInfo_C2S(): void {
    this.send(2461);
  }

  private gemGetInfo_S2C({ data }: NetData<GemGetInfo_S2C_Msg>): void {
    for (const part of data.list ?? []) this.replace(part);
    dispatch(Events.GEM_INFO_CHANGED);
  }

  /** Fills the sockets of equipment slots with the best gems. Slot 100 merges the gems in the bag instead. */
  gemOneKeyUpgrade_C2S(parts: readonly number[]): void {
    for (const part of parts) this.ask(2462, { part });
  }

  private gemOneKeyUpgrade_S2C({ data }: NetData<GemOneKeyUpgrade_S2C_Msg>): void {
    // The request for the bag follows those for equipment slots. It is no error if the bag then has nothing to merge.
    const isDone = data.code?.code === NOTHING_TO_MERGE;
    if (!this.checkSuccess(data, !isDone)) return;
    if (data.item) this.replace(data.item);
    dispatch(Events.GEM_INFO_CHANGED);
  }

  private replace({ part, itemDTO = [] }: GemInfoDTO): void {
    const goods = singleton(GoodsConfigParse);
    const gems = itemDTO.map(({ index, itemId }) => [index, goods.getGemVOByItemDTO(itemId)]);
    this.gemPartInfo[part] = Object.fromEntries(gems.filter(([, gem]) => gem));
  }

  // ---- possible improvements of the gems in equipment slots

  /**
   * Returns how a gem socket can be improved. Without a socket, returns the first possible improvement in the whole
   * equipment slot.
   */
  getPartRedpoint(part: number, slot = WHOLE_PART): GemHint {
    if (!singleton(EquipProxy).slotEquips[part]) return GemHint.NONE;
    const inBag = singleton(BagProxy).getGemByPart(part);
    if (inBag.length === 0) return GemHint.NONE;
    const rules = singleton(GemDB);
    const highest = rules.getTj(part)?.maxLv ?? 0;
    for (const each of slot === WHOLE_PART ? SLOTS : [slot]) {
      if (!rules.getSlotOpenStatus(part, each)) continue;
      const hint = getGemHint(this.gemPartInfo[part]?.[each], inBag, highest);
      if (hint !== GemHint.NONE) return hint;
    }
    return GemHint.NONE;
  }

  hasRedpoint(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.EQUIP, TAB)) return false;
    const { equipPartOrder } = singleton(EquipProxy);
    return equipPartOrder.some((part) => this.getPartRedpoint(part) !== GemHint.NONE);
  }

  /** Returns whether gems in the bag can be merged, which those of the highest level can't. */
  getAvailableUpdateGem(): boolean {
    return singleton(BagProxy)
      .getItemListByType(BagType.GEMS)
      .filter((item) => item instanceof GemVO)
      .some(({ eqpart, cfg, count = 0 }) => {
        const highest = singleton(GemDB).getTj(eqpart)?.maxLv ?? 0;
        return cfg.level < highest && count >= GEMS_MERGED;
      });
  }

  // ---- combat power and levels of the gems in equipment slots

  getPartZdl(part: number): number {
    return this.gemsOf(part).reduce((sum, gem) => sum + gem.zdl, 0);
  }

  getAllZdl(): number {
    return Object.keys(this.gemPartInfo).reduce((sum, part) => sum + this.getPartZdl(+part), 0);
  }

  /** Returns the sum of the levels of all gems in an equipment slot. */
  getPartLevel(part: number): number {
    return this.gemsOf(part).reduce((sum, { cfg }) => sum + cfg.level, 0);
  }

  /**
   * Returns the reached level of the gem mastery, a bonus that depends on the equipment slot with the lowest gems, or
   * 0.
   */
  getGemMatserLevel(): number {
    const { equipPartOrder } = singleton(EquipProxy);
    const lowest = Math.min(...equipPartOrder.map((part) => this.getPartLevel(part)));
    const tiers = singleton(EquipDB).equipMasterData[MasteryType.GEMS] ?? {};
    const levels = Object.keys(tiers).map(Number);
    return Math.max(0, ...levels.filter((level) => level <= lowest));
  }

  private gemsOf(part: number): GemVO[] {
    return Object.values(this.gemPartInfo[part] ?? {}) as GemVO[];
  }
}
