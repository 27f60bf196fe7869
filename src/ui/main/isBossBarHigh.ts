import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';

/** Where no list of damage or rewards stands above the boss. */
const withoutPanels: readonly number[] = [
  MapType.STAGE,
  MapType.PERSONAL_BOSS,
  MapType.VIP_BOSS,
  MapType.ADVENTURE,
];

/** Whether the boss's hit points stand right below the clock. */
export const isBossBarHigh = (): boolean => withoutPanels.includes(MapManager.mapType ?? 0);
