import { BaseDB } from '../BaseDB';
import { groupBy, indexBy } from '../grouping';
import { TOP_FLOOR } from './sevenTower';

export class TowerDB extends BaseDB {
  /** Rows of the tower by floor. Rows without a floor number are left out. */
  readonly towerDic = groupBy(
    this.rows('Tower').filter(({ cardnumbe }) => cardnumbe > 0),
    ({ cardnumbe }) => cardnumbe,
  );
  readonly towerList = Object.values(this.towerDic).map((floor) => floor![0]!);
  readonly sevenTowerList = this.rows('SevenTreasuresTower').filter((row) => row.cardnumbe === 1);
  /** Rows of the top floors in the tower of seven treasures, by the required number of breakthroughs. */
  readonly sevenTowrTopRewardList = indexBy(
    this.rows('SevenTreasuresTower').filter((row) => row.cardnumbe === TOP_FLOOR),
    ({ rebirth }) => rebirth,
  );
}
