import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';
import { SpiritPetDB } from '#tables/pet/SpiritPetDB';
import type { SpiritPetDevelopCfg } from '#tables/pet/SpiritPetDevelopCfg';
import type { SpiritPetUpgradeCfg } from '#tables/pet/SpiritPetUpgradeCfg';
import { spiritAttributes } from '#tables/pet/spiritAttributes';
import { mostPillsAt, nextLimitAfter } from '#tables/pillLimits';
import { purse } from '#tables/purse';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';

/** State of the spirit pets, and their possible improvements. */
export class SpiritPetProxy {
  curLevel = 0;
  exp = 0;
  /** Random multiplier of the experience that the last feeding gave. Reset to 0 once the screen has shown it. */
  baoji = 0;
  /** Stages of the owned spirit pets, by kind. */
  readonly huanhuaInfo: Partial<Record<number, number>> = {};
  /** Number of pills that each kind of spirit pet has taken, by kind. */
  readonly danInfo: Partial<Record<number, number>> = {};
  /** Whether the server has sent the hero's spirit pets */
  isGetData = false;

  // ---- table rows of the level and the stages

  /** Table row of the level that all spirit pets share. Undefined while the hero has none. */
  get levelCfg(): SpiritPetUpgradeCfg | undefined {
    return $DD.SpiritPetUpgrade[this.curLevel];
  }
  get nextLevelCfg(): SpiritPetUpgradeCfg | undefined {
    return this.levelCfg && $DD.SpiritPetUpgrade[this.curLevel + 1];
  }

  getStageCfg(kind: number, stage = this.huanhuaInfo[kind] ?? 0): SpiritPetChangeCfg | undefined {
    return singleton(SpiritPetDB).huanhuaTypeData[kind]?.[stage];
  }

  /** Returns the table row of a kind's current stage, or of its first stage if the hero lacks this kind. */
  getShownCfg(kind: number): SpiritPetChangeCfg | undefined {
    return this.getStageCfg(kind) ?? this.getStageCfg(kind, 1);
  }

  /** Returns the table row with the price of summoning a kind or raising its stage. Undefined at the last stage. */
  getNextStageCfg(kind: number): SpiritPetChangeCfg | undefined {
    return this.getStageCfg(kind, (this.huanhuaInfo[kind] ?? 0) + 1);
  }

  // ---- pills

  getMaxDanLimit({ id, limit }: SpiritPetDevelopCfg): number {
    return mostPillsAt(this.huanhuaInfo[id] ?? 0, limit);
  }

  /** Returns the next stage that allows a kind to take more pills. */
  getNextDanLimit({ id, limit }: SpiritPetDevelopCfg): number | undefined {
    return nextLimitAfter(this.huanhuaInfo[id] ?? 0, limit);
  }

  // ---- attributes from spirit pets

  getHuanhuaProperty({ type }: SpiritPetChangeCfg): Property {
    const stage = this.getStageCfg(type);
    if (!stage) return {};
    return spiritAttributes(singleton(RoleDB), {
      stage,
      share: singleton(SpiritPetDB).fzAddMap[type] ?? 0,
      pill: $DD.SpiritPetDevelop[type] ?? {},
      pills: this.danInfo[type] ?? 0,
    });
  }

  getTotalHuanhuaProperty(): Property {
    const bag: Property = {};
    for (const kind of singleton(SpiritPetDB).huanhuaList) {
      singleton(RoleDB).addProperties(bag, this.getHuanhuaProperty(kind));
    }
    return this.addFzProperty(bag);
  }

  addFzProperty(bag: Property): Property {
    for (const row of Object.values(singleton(SpiritPetDB).fzAttrMap)) {
      const { AttributeAddPet, ...gains } = row!;
      singleton(RoleDB).addProperties(bag, gains);
    }
    return bag;
  }

  getLingchongAllProperty(): Property {
    const gains = singleton(RoleDB).getBasePropertyObj(this.levelCfg ?? {});
    singleton(RoleDB).addProperties(gains, this.getTotalHuanhuaProperty());
    return gains;
  }

  // ---- red dots

  private get isOpen(): boolean {
    return this.isGetData && upperLayers.checkModuleOpenByPanelID(ScreenId.LINGCHONG);
  }

  getLingchongSteak(): boolean {
    return this.getLingchongLevelSteak() || this.getLingchongHuanhuaSteak() || this.checkShenxing();
  }

  getLingchongLevelSteak(): boolean {
    const { levelCfg, nextLevelCfg } = this;
    return this.isOpen && nextLevelCfg !== undefined && purse.canPay(levelCfg!.consume);
  }

  getLingchongHuanhuaSteak(): boolean {
    const { huanhuaList } = singleton(SpiritPetDB);
    return this.isOpen && huanhuaList.some((kind) => this.getHuanhuaSteakByCfg(kind));
  }

  getHuanhuaSteakByCfg({ type }: SpiritPetChangeCfg): boolean {
    const next = this.getNextStageCfg(type);
    if (next && purse.canPay(next.activation)) return true;
    return type in this.huanhuaInfo && this.getLingchongDanSteak($DD.SpiritPetDevelop[type]!);
  }

  getLingchongDanSteak(pill: SpiritPetDevelopCfg): boolean {
    return (
      purse.canPay([pill.item[0], 1]) && (this.danInfo[pill.id] ?? 0) < this.getMaxDanLimit(pill)
    );
  }

  checkShenxing(): boolean {
    return singleton(SpiritPetDB).groups.some(({ canRaise }) => canRaise);
  }
}
