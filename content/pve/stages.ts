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

/** Number of stages at the beginning of the game that have no waves of monsters before their boss. */
const WITHOUT_WAVES = 5;

/** Adds the stages. Needs the monsters, because a stage is named after its boss. */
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

/**
 * Returns the waves of monsters before a stage's boss, from one wave of three monsters to three waves of five. Each
 * monster of the field counts, whatever its kind.
 */
export function wavesBefore(stage: number): Pair[] {
  if (stage <= WITHOUT_WAVES) return [];
  const { number } = fieldOfStage(stage);
  const waves = Math.min(3, 1 + Math.floor(stage / 20));
  const monsters = Math.min(5, 3 + Math.floor(stage / 15));
  return Array.from({ length: waves }, () => [fieldMonster(number, 0), monsters]);
}

/** First stage whose boss drops a ring for marriage proposals. The last boss of each later region drops one, too. */
const FIRST_RING = 2 * REGION;

/** Additional rewards of the last stage of each field, in turn, except where a region ends with a ring */
const treats = [Gift.DIAMONDS, '10017', '10018', '10019'];

/** Returns the reward of a stage, without the items that its boss drops. */
export function rewardOf(stage: number): ItemCount[] {
  const level = levelOfStage(stage);
  const reward: ItemCount[] = [
    [Currency.COIN, 20 * coinsOf(level)],
    [Currency.EXPERIENCE, 10 * experienceOf(level)],
  ];
  // The first boss drops a sword, because the next main task asks the player to put one on.
  if (stage === 1) reward.push([gearId(1, 1, 4), 1]);
  if (stage > hubStage) reward.push([exchangeToken, 1]);
  const godPiece = godPieceOf(stage);
  if (godPiece) reward.push([godPiece, 1]);
  const rune = firstRuneOf(stage);
  if (rune) reward.push([rune, 1]);
  reward.push(...mountPiecesOf(stage));
  if (stage >= FIRST_RING && stage % REGION === 0) {
    reward.push(['10005', 1], [Chest.SILVER, 1], [Gift.DIAMONDS, 4]);
  } else if (stage % STAGES_OF_FIELD === 0) {
    const treat = treats[(stage / STAGES_OF_FIELD - 1) % treats.length]!;
    reward.push([Chest.SILVER, 1], [treat, 1]);
  } else if (stage % 5 === 0) {
    // A chest with its key.
    reward.push(['10016', 1], ['10015', 1]);
  }
  return reward;
}
