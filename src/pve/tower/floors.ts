import type { TowerCfg } from '#tables/dungeon/TowerCfg';

const FLOORS_OF_CAVE = 5;

/** Returns the name of a floor, such as "云隐洞3-5": the cave, its number, and the floor within it. */
export const floorLabel = (floor: TowerCfg): string => `${floor.name}${floorNumber(floor)}`;

export const floorNumber = ({ id, cardnumbe }: TowerCfg): string =>
  `${cardnumbe}-${id % FLOORS_OF_CAVE || FLOORS_OF_CAVE}`;

/** Returns whether all floors of a cave are cleared. `first` is its first floor. */
export const isCaveCleared = (first: TowerCfg, clearedFloor: number): boolean =>
  clearedFloor >= first.id + FLOORS_OF_CAVE - 1;
