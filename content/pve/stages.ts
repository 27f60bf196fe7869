import { coinsOf, experienceOf } from '#tables/balance/curve';
import { exchangeToken, hubStage } from '#tables/balance/eventGifts';
import { gearId } from '#tables/balance/gear';
import { LAST_STAGE, levelOfStage, REGION } from '#tables/balance/levels';
import type { ItemCount, Pair } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { TaskEvent } from '#tables/task/TaskEvent';
import { godPieceOf } from '../growth/godEquipment';
import { mountPiecesOf } from '../growth/mountNames';
import { firstRuneOf } from '../growth/runes';
import {
  fieldMap,
  fieldMonster,
  fieldOfStage,
  STAGES_OF_FIELD,
  stageBoss,
  stageMap,
} from '../regions';
import type { World } from '../World';
import { chapterBefore } from './chapters';

/** The hero climbs these without a pause. */
const WITHOUT_WAVES = 5;

/** The ladder of stages. Monsters must be there already, as stages bear the names of their bosses. */
export function addStages(world: World): void {
  for (let id = 1; id <= LAST_STAGE; id++) {
    const next = Math.min(LAST_STAGE, id + 1);
    world.add('Customs', {
      id,
      name: world.get('Monster', stageBoss(id))!.name,
      mapId: stageMap(id),
      preMapId: fieldMap(fieldOfStage(id).number),
      nextMapId: fieldMap(fieldOfStage(next).number),
      preMonster: wavesBefore(id),
      completeEventId: TaskEvent.KILL,
      completeEventConfig: [stageBoss(id), 1],
      itemOrder: rewardOf(id),
      ultHint: id >= 3 && id <= 5,
      ...chapterBefore(id),
    });
  }
}

/** Two waves of three at first, later up to five of six. */
export function wavesBefore(stage: number): Pair[] {
  if (stage <= WITHOUT_WAVES) return [];
  const { number } = fieldOfStage(stage);
  const waves = Math.min(5, 2 + Math.floor(stage / 10));
  const monsters = Math.min(6, 3 + Math.floor(stage / 15));
  return Array.from({ length: waves }, (_, wave) => [
    fieldMonster(number, wave % 2 === 0 ? 0 : 1),
    monsters,
  ]);
}

/** From here on the lords of regions guard what one proposes with. */
const FIRST_RING = 2 * REGION;
/** What they have heaped up, in pouches of 元宝. */

/** What the tenth stages bring by turns. */
const treats = [Gift.DIAMONDS, '10017', '10018', '10019'];

/** What the hero gets for a stage besides that which its boss leaves. */
export function rewardOf(stage: number): ItemCount[] {
  const level = levelOfStage(stage);
  const reward: ItemCount[] = [
    [Currency.COIN, 20 * coinsOf(level)],
    [Currency.EXPERIENCE, 10 * experienceOf(level)],
  ];
  // The first boss leaves the sword that makes the hero look into its bag.
  if (stage === 1) reward.push([gearId(1, 1, 4), 1]);
  if (stage > hubStage) reward.push([exchangeToken, 1]);
  const godPiece = godPieceOf(stage);
  if (godPiece) reward.push([godPiece, 1]);
  const rune = firstRuneOf(stage);
  if (rune) reward.push([rune, 1]);
  reward.push(...mountPiecesOf(stage));
  if (stage >= FIRST_RING && stage % REGION === 0) reward.push(['10005', 1], [Gift.DIAMONDS, 3]);
  if (stage % STAGES_OF_FIELD === 0) {
    const treat = treats[(stage / STAGES_OF_FIELD - 1) % treats.length]!;
    reward.push([Chest.SILVER, 1], [treat, 1]);
  } else if (stage % 5 === 0) {
    // A chest with the key to it.
    reward.push(['10016', 1], ['10015', 1]);
  }
  return reward;
}
