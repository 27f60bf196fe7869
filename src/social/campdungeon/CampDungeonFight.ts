import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CampDB } from '#tables/camp/CampDB';
import { MapType } from '#tables/map/MapType';
import { BossTry } from '#ui/instance/BossTry';

/** One attempt to kill the current boss of the camp's dungeon. */
export class CampDungeonFight extends BossTry {
  readonly mapType = MapType.CAMP_DUNGEON;
  readonly verdict = 'fought';
  readonly timeLimit = singleton(CampDB).dungeonMs;

  timeOut(): void {
    getProxySync(ServiceId.TRIBE)?.tribeBossResult_C2S();
  }

  protected leave(): void {
    getProxySync(ServiceId.TRIBE)?.exitTribeFuben_C2S();
  }
}
