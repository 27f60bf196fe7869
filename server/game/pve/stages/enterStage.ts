import type { Game } from '#server/Game';
import { joinPet } from '#server/game/growth/pet/petGrowth';
import { sendMail } from '#server/game/social/mail/mail';
import { SECOND } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { GIVING_WAY, hasOutgrown } from '#tables/balance/levels';
import type { Pair } from '#tables/columns';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import { openSoloFight } from '../soloFight';
import { clearedStages, stageProgress } from './stageLadder';

const SECONDS = 60;
/** Time limit for the last boss of a region, in seconds. */
const LORD_SECONDS = 120;
/** Number of layers in the hit-point bar of ordinary bosses. Those at the end of a region have more. */
const DEFAULT_LAYERS = 3;

/** Stage after which the pet joins the hero. */
const PET_STAGE = 2;

/** Sends a player to the boss of a stage. Returns the number of seconds to beat it. */
export function enterStage(game: Game, player: Player, row: CustomsCfg): number {
  const [boss, count] = row.completeEventConfig as Pair;
  const isLord = game.tables.Monster[boss]!.hpNum > DEFAULT_LAYERS;
  const seconds = isLord ? LORD_SECONDS : SECONDS;
  const finish = (result: boolean) => {
    if (result) win(game, player, row);
    else player.push(1406, { result });
  };
  const fight = openSoloFight(game.maps, row.mapId, finish, { timeLimit: SECOND * seconds });
  fight.addMonsters(boss, { count });
  fight.enter(player);
  return seconds;
}

function win(game: Game, player: Player, row: CustomsCfg): void {
  const outgrown = wonWith(game, player, row);
  const won = [row, ...outgrown];
  for (const stage of won) climb(game, player, stage);
  game.goods.give(player, row.itemOrder);
  if (outgrown.length > 0) rewardOutgrown(game, player, outgrown);
  callFox(game, player);
  player.push(1406, { result: true });
  for (const { id } of won) game.actionCounter.report(player, 'clearedStage', id);
}

function wonWith({ tables }: Game, { role }: Player, row: CustomsCfg): CustomsCfg[] {
  const won: CustomsCfg[] = [];
  for (let id = row.id + 1; id <= row.id + GIVING_WAY; id++) {
    const next = tables.Customs[id];
    if (next?.preMapId !== row.preMapId || !hasOutgrown(role.level, id)) break;
    won.push(next);
  }
  return won;
}

/**
 * Gives the rewards of skipped stages. The result only shows the stage that was fought, so a mail explains the first
 * skip.
 */
function rewardOutgrown(game: Game, player: Player, stages: readonly CustomsCfg[]): void {
  const progress = stageProgress(player);
  game.goods.give(
    player,
    stages.flatMap(({ itemOrder }) => itemOrder),
  );
  if (progress.knowsSkipping) return;
  progress.knowsSkipping = true;
  const ids = stages.map(({ id }) => id).join('、');
  sendMail(game, player, {
    title: '势如破竹',
    content: `您的实力远胜守关者，第${ids}关已直接通过，奖励已放入背包。今后遇到远弱于您的守关者，也会这样直接通过。`,
  });
}

function climb({ tables }: Game, player: Player, stage: CustomsCfg): void {
  const { id, nextMapId } = stage;
  const progress = stageProgress(player);
  if (tables.Customs[id + 1]) Object.assign(progress, { next: id + 1, waves: 0, fallen: 0 });
  else progress.isFinished = true;
  // Save the next field now, because the connection may be lost before the player leaves the map.
  player.stored.mapId = nextMapId;
}

export function callFox(game: Game, player: Player): void {
  if (!player.stored.petId && clearedStages(player) >= PET_STAGE) joinPet(game, player);
}
