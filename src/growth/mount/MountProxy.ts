import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import type { ItemCount } from '#tables/columns';
import { $DD } from '#tables/DD';
import type { MountCfg } from '#tables/mount/MountCfg';
import type { MountChangeCfg } from '#tables/mount/MountChangeCfg';
import { MountDB } from '#tables/mount/MountDB';
import type { MountDevelopCfg } from '#tables/mount/MountDevelopCfg';
import { mountLevelAttributes } from '#tables/mount/mountAttributes';
import { levelOfRank } from '#tables/mount/mountRanks';
import { mostPillsAt, nextLimitAfter } from '#tables/pillLimits';
import { purse } from '#tables/purse';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';

/** Ids of the two kinds of pills in the table `MountDevelop`. */
export const LONGHUN = 1;
export const FENGHUN = 2;

/** State of the mounts, and their possible improvements. */
export class MountProxy {
  /** Level within the rank, counted from 0. The rank and the current mount are part of the hero's data. */
  curLevel = 0;
  exp = 0;
  /** Random multiplier of the experience that the last feeding gave. Reset to 0 once the screen has shown it. */
  baoji = 0;
  longhunCount = 0;
  fenghunCount = 0;
  /** Stars of each owned mount, by mount id. */
  readonly huanhuaData: Partial<Record<number, number>> = {};
  flyLevel = 0;
  /** Whether to buy missing food automatically. */
  isAutoBuy = false;
  /** Whether the server has sent the hero's mounts */
  isGetMountData = false;

  private get rank(): number {
    return Core.hero!.maxMountRate;
  }

  /** Level as shown to players, counted through all ranks. */
  get level(): number {
    return levelOfRank(this.rank) + this.curLevel;
  }

  // ---- levels

  get levelCfg(): MountCfg | undefined {
    return singleton(MountDB).getMountCfg(this.rank, this.curLevel);
  }

  /** Table row of the next level, or undefined at the highest level. */
  get nextLevelCfg(): MountCfg | undefined {
    const mounts = singleton(MountDB);
    return mounts.getMountCfg(this.rank, this.curLevel + 1) ?? mounts.getMountCfg(this.rank + 1, 0);
  }

  // ---- pills

  countOf({ id }: MountDevelopCfg): number {
    return id === LONGHUN ? this.longhunCount : this.fenghunCount;
  }

  getMaxDanLimit({ limit }: MountDevelopCfg): number {
    return mostPillsAt(this.rank, limit);
  }

  /** Returns the next rank that allows the mount to take more pills. */
  getNextDanLimit({ limit }: MountDevelopCfg): number | undefined {
    return nextLimitAfter(this.rank, limit);
  }

  // ---- attributes from mounts

  getMountProperty(): Property {
    const [dragon, phoenix] = [$DD.MountDevelop[LONGHUN]!, $DD.MountDevelop[FENGHUN]!];
    return mountLevelAttributes(
      singleton(RoleDB),
      this.levelCfg ?? {},
      { row: dragon, count: this.longhunCount },
      { row: phoenix, count: this.fenghunCount },
    );
  }

  getMountHuanhuaProperty(id: number, bag: Property = {}, star = this.huanhuaData[id]): Property {
    singleton(RoleDB).addProperties(bag, $DD.MountChange[id] ?? {}, star ?? 0);
    return bag;
  }

  getTotalMountHuanhuaProperty(): Property {
    const bag: Property = {};
    for (const id in this.huanhuaData) this.getMountHuanhuaProperty(Number(id), bag);
    return bag;
  }

  getMountAllProperty(): Property {
    const gains = this.getMountProperty();
    singleton(RoleDB).addProperties(gains, this.getTotalMountHuanhuaProperty());
    return gains;
  }

  // ---- red dots

  private get isOpen(): boolean {
    const isOpen = upperLayers.checkModuleOpenByPanelID(ScreenId.MOUNT);
    return isOpen && this.rank > 0 && this.isGetMountData;
  }

  updateMountSteak(): boolean {
    if (!this.isOpen) return false;
    return this.updateMountJinjieSteak() || this.updateHuanhuaSteak() || this.checkMountFlySteak();
  }

  updateMountJinjieSteak(): boolean {
    if (!this.isOpen) return false;
    return this.updateNextMountSteak() || this.updateLonghunSteak() || this.updateFenghunSteak();
  }

  updateNextMountSteak(): boolean {
    const { levelCfg, nextLevelCfg } = this;
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.MOUNT)) return false;
    return levelCfg !== undefined && nextLevelCfg !== undefined && purse.canPay(levelCfg.consume);
  }

  updateLonghunSteak(): boolean {
    return this.canEat($DD.MountDevelop[LONGHUN]);
  }

  updateFenghunSteak(): boolean {
    return this.canEat($DD.MountDevelop[FENGHUN]);
  }

  canEat(pill: MountDevelopCfg | undefined): boolean {
    if (!pill || !upperLayers.checkModuleOpenByPanelID(ScreenId.MOUNT_TUNSHI)) return false;
    return purse.canPay([pill.consume[0], 1]) && this.countOf(pill) < this.getMaxDanLimit(pill);
  }

  updateHuanhuaSteak(): boolean {
    return singleton(MountDB).huanhuaList.some((look) => this.checkHuanhuaSteakByID(look));
  }

  checkHuanhuaSteakByID(look: MountChangeCfg): boolean {
    const star = this.huanhuaData[look.id] ?? 0;
    return star < look.limit && purse.canPay(this.getStarCost(look));
  }

  /** Returns the price of a mount's next star, or of summoning it. */
  getStarCost(look: MountChangeCfg): ItemCount {
    const star = this.huanhuaData[look.id];
    return star ? look.getUpgradeItems(star + 1) : look.activation;
  }

  checkMountFlySteak(): boolean {
    const next = singleton(MountDB).fateList[this.flyLevel + 1];
    return next?.activation.every((cost) => purse.canPay(cost)) ?? false;
  }
}
