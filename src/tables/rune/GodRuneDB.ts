import { BaseDB } from '../BaseDB';
import { indexBy } from '../grouping';

export class GodRuneDB extends BaseDB {
  /** Rows by rune and strengthen level: "30101_1". */
  readonly runeStrengthenData = indexBy(
    this.rows('GodRuneStrengthen'),
    ({ runeId, strengthenLevel }) => `${runeId}_${strengthenLevel}`,
  );
  /** Rows by rune, rarity and refine level: "30101_4_1". */
  readonly runeRefineData = indexBy(
    this.rows('GodRuneRefine'),
    ({ runeId, rareLevel, refineLevel }) => `${runeId}_${rareLevel}_${refineLevel}`,
  );
}
