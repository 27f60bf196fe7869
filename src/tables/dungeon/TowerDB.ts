import { BaseDB } from '../BaseDB';
import { groupBy, indexBy } from '../grouping';
import { TOP_FLOOR } from './sevenTower';

export class TowerDB extends BaseDB {
  /** The rows of each floor; those without a floor number are none. */
  readonly towerDic = groupBy(
    this.rows('Tower').filter(({ cardnumbe }) => cardnumbe > 0),
    ({ cardnumbe }) => cardnumbe,
  );
  readonly towerList = Object.values(this.towerDic).map((floor) => floor![0]!);
  readonly sevenTowerList = this.rows('SevenTreasuresTower').filter((row) => row.cardnumbe === 1);
  /** The top floor of each tower by the rebirth that it asks for. */
  readonly sevenTowrTopRewardList = indexBy(
    this.rows('SevenTreasuresTower').filter((row) => row.cardnumbe === TOP_FLOOR),
    ({ rebirth }) => rebirth,
  );
}
