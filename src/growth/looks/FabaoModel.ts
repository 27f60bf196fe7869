import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { FashionDB } from '#tables/looks/FashionDB';
import type { FazhenGroup } from '#tables/looks/FazhenGroup';
import { LookLevels, type LookRow, type PillRow } from '#ui/looks/LookLevels';

/** State of the magic treasures and their formations. */
export class FabaoModel extends LookLevels {
  override getPills(id: number): PillRow | undefined {
    return $DD.FabaoDevelop[id];
  }

  private get formations(): FazhenGroup[] {
    return Object.values(singleton(FashionDB).fazhenList) as FazhenGroup[];
  }

  /**
   * Returns the first formation to which a treasure belongs. A formation is a group of three treasures with a common
   * bonus.
   */
  getFazhenGroup({ id }: Pick<LookRow, 'id'>): FazhenGroup | undefined {
    return this.formations.find(({ fabao }) => fabao.includes(id));
  }

  // ---- red dots

  checkFabaoSteak(): boolean {
    return (
      this.checkFashionSteak() ||
      this.checkFashionJinjieSteak() ||
      this.checkFashionTunshiSteak() ||
      this.checkFazhen()
    );
  }

  checkFashionSteak(): boolean {
    return isOpen() && this.checkActivation(singleton(FashionDB).fabaoList);
  }

  checkFashionJinjieSteak(): boolean {
    return isOpen() && this.checkAdvancing(singleton(FashionDB).fabaoList);
  }

  checkFashionTunshiSteak(): boolean {
    return isOpen() && this.checkPillsOf(singleton(FashionDB).fabaoList);
  }

  checkFazhen(): boolean {
    return isOpen() && this.formations.some(({ canRaise }) => canRaise);
  }

  checkFazhenSteakById(treasure: Pick<LookRow, 'id'>): boolean {
    return this.getFazhenGroup(treasure)?.canRaise ?? false;
  }
}

const isOpen = (): boolean => upperLayers.checkModuleOpenByPanelID(ScreenId.FABAO);
