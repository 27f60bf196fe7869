import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { FashionDB } from '#tables/looks/FashionDB';
import { LookLevels, type LookRow, type PillRow } from '#ui/looks/LookLevels';

/** Numbers that stand for weapon skins and outfits in messages to and from the server */
export const FashionType = { WEAPON: 1, ROBE: 2 } as const;

/** State of the outfits and weapon skins. No outfit has the id of a weapon skin. */
export class FashionProxy extends LookLevels {
  override getPills(id: number): PillRow | undefined {
    return $DD.FashionDevelop[id] ?? $DD.PhantommartialDevelop[id];
  }

  // ---- red dots

  checkShizhuangSteak(): boolean {
    return this.hasDot(ScreenId.FASHION, FashionType.ROBE);
  }

  checkHuanwuSteak(): boolean {
    return this.hasDot(ScreenId.HUANWU, FashionType.WEAPON);
  }

  private hasDot(screen: number, type: number): boolean {
    return upperLayers.checkModuleOpenByPanelID(screen) && this.hasBadge(looksOf(type));
  }

  checkFashionSteak(type: number): boolean {
    return this.checkActivation(looksOf(type));
  }

  checkFashionJinjieSteak(type: number): boolean {
    return this.checkAdvancing(looksOf(type));
  }

  checkFashionTunshiSteak(type: number): boolean {
    return this.checkPillsOf(looksOf(type));
  }
}

function looksOf(type: number): readonly LookRow[] {
  const { huanwuList, fashionList } = singleton(FashionDB);
  return type === FashionType.WEAPON ? huanwuList : fashionList;
}
