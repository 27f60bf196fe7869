import { levelOfStage, stageOfLevel } from '#tables/balance/levels';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import { TaskEvent } from '#tables/task/TaskEvent';
import { MapType } from '#world/map/mapTypes';
import { Hero } from '../../fight/Hero';
import type { Game, ServerFeature } from '../../Game';
import type { Instance } from '../../Instance';
import { setLevel } from '../../levels';
import type { Player } from '../../Player';
import { rankPlayers } from '../../ranking';
import { roleRecord } from '../../records';
import { ok, refuse } from '../../refuse';
import { joinPet } from '../growth/petGrowth';

const Refusal = { NOT_NEXT: 1012, NO_REWARD: 1014 } as const;

const SECONDS = 60;
/** For the last stage of a region, where its lord waits. */
const LORD_SECONDS = 120;
/** A lord's bar of hit points has more layers than those of other bosses. */
const USUAL_LAYERS = 3;
const RANKS_SHOWN = 20;

/**
 * Whoever is so many levels above a boss, after days away perhaps, need not clear the way to it, and the next ones on the
 * same field give way to it, too.
 */
const OUTGROWN = 5;

/** The fox joins the hero after this stage. */
const PET_STAGE = 2;

const ladder = roleRecord('stages', () => ({
  next: 1,
  /** Waves before the next stage that are cleared, and how many have fallen of the one after. */
  waves: 0,
  fallen: 0,
  /** The last stage is won. */
  isFinished: false,
}));

/** Neighbours are as far as their level says. */
export const clearedStages = (player: Player): number => {
  if (player.isNeighbour) return Math.floor(stageOfLevel(player.role.level));
  const { next, isFinished } = ladder(player);
  return isFinished ? next : next - 1;
};

/** The ladder of bosses, and the waves of monsters on the fields that come before most of them. */
export const stages = (game: Game): ServerFeature => {
  const { maps, goods, goals, deeds, tables } = game;
  const nextOf = (player: Player): CustomsCfg => tables.Customs[ladder(player).next]!;

  for (const event of [TaskEvent.STAGE, TaskEvent.STAGES]) {
    goals.measure(event, {
      deed: 'clearedStage',
      reached: (player, [stage]) => Number(clearedStages(player) >= stage!),
    });
  }

  goals.measure(TaskEvent.CLIMB, { deed: 'clearedStage', reached: clearedStages });

  const hasOutgrown = ({ role }: Player, { id }: CustomsCfg): boolean =>
    role.level >= levelOfStage(id) + OUTGROWN;

  function wavesCleared(player: Player): number {
    const next = nextOf(player);
    return hasOutgrown(player, next) ? next.preMonster.length : ladder(player).waves;
  }

  function describe(player: Player) {
    const { next, isFinished } = ladder(player);
    return { customId: next, count: wavesCleared(player), finish: Number(isFinished) };
  }
  const tell = (player: Player) => player.push(1408, describe(player));
  deeds.listen('reachedLevel', (player) => hasOutgrown(player, nextOf(player)) && tell(player));

  // ---- waves

  deeds.listen('killed', (player, monster) => {
    const { preMonster, preMapId } = nextOf(player);
    const progress = ladder(player);
    const [wanted, count] = preMonster[progress.waves] ?? [];
    const isThere = maps.isOnField(player) && player.stored.mapId === preMapId;
    if (!isThere || Number(monster) !== wanted || ++progress.fallen < count!) return;
    progress.waves++;
    progress.fallen = 0;
    tell(player);
  });

  // ---- the fight

  function begin(player: Player, row: CustomsCfg): number {
    const [boss, count] = row.completeEventConfig as [number, number];
    const isLord = tables.Monster[boss]!.hpNum > USUAL_LAYERS;
    const seconds = isLord ? LORD_SECONDS : SECONDS;
    const fight = maps.open(row.mapId, {
      timeLimit: 1000 * seconds,
      cleared: (instance) => win(player, instance, row),
      timeOut: (instance) => lose(player, instance),
      fallen: (instance, unit) => unit instanceof Hero && lose(player, instance),
    });
    fight.addMonsters(boss, { count });
    fight.enter(player);
    return seconds;
  }

  function win(player: Player, fight: Instance, row: CustomsCfg): void {
    fight.end();
    const won = wonWith(player, row);
    for (const stage of won) climb(player, stage);
    callFox(player);
    player.push(1406, { result: true });
    for (const { id } of won) deeds.report(player, 'clearedStage', id);
  }

  function wonWith(player: Player, row: CustomsCfg): CustomsCfg[] {
    const won = [row];
    for (let id = row.id + 1; ; id++) {
      const next = tables.Customs[id];
      if (next?.preMapId !== row.preMapId || !hasOutgrown(player, next)) return won;
      won.push(next);
    }
  }

  function climb(player: Player, { id, itemOrder, nextMapId }: CustomsCfg): void {
    const progress = ladder(player);
    if (tables.Customs[id + 1]) Object.assign(progress, { next: id + 1, waves: 0, fallen: 0 });
    else progress.isFinished = true;
    // Also if the line is cut before the player leaves.
    player.stored.mapId = nextMapId;
    goods.give(player, itemOrder);
  }

  function callFox(player: Player): void {
    if (player.stored.petId || clearedStages(player) < PET_STAGE) return;
    joinPet(game, player);
  }

  function lose(player: Player, fight: Instance): void {
    fight.end();
    player.push(1406, { result: false });
  }

  return {
    answers: {
      1404: (player, { guanqiaId }) => {
        const { next, isFinished } = ladder(player);
        const row = nextOf(player);
        if (guanqiaId !== next || isFinished || wavesCleared(player) < row.preMonster.length) {
          refuse(Refusal.NOT_NEXT);
        }
        maps.requireField(player);
        return { ...ok, guanqiaId, mapTime: begin(player, row) };
      },

      1405: (player) => {
        const ranks = rankPlayers(game, clearedStages);
        const myrank = ranks.find(({ guid }) => guid === player.id)?.rank ?? 0;
        return { ...ok, myrank, level: clearedStages(player), dtos: ranks.slice(0, RANKS_SHOWN) };
      },

      /** Whoever leaves before the end has lost. */
      1407: (player) => {
        maps.leaveInstance(player, MapType.STAGE);
        return ok;
      },

      1408: describe,

      1409: () => refuse(Refusal.NO_REWARD),
    },

    commands: {
      /** "@ stage 30" is the next one, with its field and its level. */
      stage(player, id = '') {
        const row = tables.Customs[id];
        if (!row) return `没有这个关卡: ${id}`;
        Object.assign(ladder(player), { next: row.id, waves: 0, fallen: 0, isFinished: false });
        callFox(player);
        setLevel(game, player, levelOfStage(row.id));
        maps.toField(player, row.preMapId);
        tell(player);
      },

      /** "@ waves" clears all before the next stage. */
      waves(player) {
        ladder(player).waves = nextOf(player).preMonster.length;
        tell(player);
      },
    },
  };
};
