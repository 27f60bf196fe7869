import type { Game, ServerFeature } from '#server/Game';
import { MINUTE } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { REGION, stageOfLevel } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import type { AdventureCfg } from '#tables/dungeon/AdventureCfg';
import { EncounterKind, isForPatrons } from '#tables/dungeon/EncounterKind';
import { currencyOf } from '#tables/items/MoneyKind';
import { MapType } from '#tables/map/MapType';
import { openSoloFight } from '../soloFight';

const Refusal = {
  DONE: 3601,
  NO_FIGHT: 3602,
  OTHER_KIND: 3604,
  NOT_TOPPED_UP: 3605,
  NOT_DOUBLED: 3606,
} as const;

const DONE = 1;

/** Hour of the first encounter of a day. After that, there is a new one every half hour. */
const FIRST_HOUR = 10;
const HALF_HOUR = 30 * MINUTE;

const met = roleRecord('encounters', () => ({
  /** Time when the current encounter appeared. */
  since: 0,
  id: 0,
  isDone: true,
}));

/** Random encounters on a hero's way, such as a gift, a question or a fight. There is only one at a time. */
export const encounters = (game: Game): ServerFeature => {
  const { clock, maps, goods, actionCounter, tables } = game;
  const rows = Object.values(tables.Adventure) as AdventureCfg[];

  clock.every(MINUTE, () => game.players.online.forEach(offerNext));

  /** Draws the next encounter: never the same one twice in a row, and no gift that the player could not claim. */
  function draw(player: Player): number {
    const last = met(player).id;
    const isPatron = player.role.vipLevel > 0;
    const possible = rows.filter(
      ({ id, pretype }) => id !== last && (isPatron || !isForPatrons(pretype)),
    );
    let luck = game.random() * possible.reduce((sum, { weight }) => sum + weight, 0);
    return possible.find(({ weight }) => (luck -= weight) < 0)!.id;
  }

  /** Replaces the encounter if it is time for the next one and the player isn't fighting for the current one. */
  function refresh(player: Player): boolean {
    if (maps.instanceOf(player)?.line.mapType === MapType.ADVENTURE) return false;
    const encounter = met(player);
    const start = Math.floor(clock.now / HALF_HOUR) * HALF_HOUR;
    if (new Date(start).getHours() < FIRST_HOUR || encounter.since >= start) return false;
    Object.assign(encounter, { since: start, id: draw(player), isDone: false });
    return true;
  }

  function offerNext(player: Player): void {
    if (refresh(player)) player.push(1801, describe(player));
  }

  function describe(player: Player) {
    const { id, isDone } = met(player);
    const reward = isDone ? [] : (tables.Adventure[id]?.reward ?? []);
    const itemDTO = reward.map(([itemId, count]) => ({ itemId, count }));
    return { adventureID: id, adventureState: isDone ? DONE : 0, itemDTO };
  }

  function meet(player: Player, id: number): void {
    Object.assign(met(player), { since: clock.now, id, isDone: false });
    player.push(1801, describe(player));
  }

  /** Returns the unfinished encounter of the player, or refuses. */
  function pending(player: Player): AdventureCfg {
    const { id, isDone } = met(player);
    const row = tables.Adventure[id];
    if (!row || isDone) refuse(Refusal.DONE);
    return row;
  }

  function finish(player: Player, { id }: AdventureCfg, reward: readonly ItemCount[]) {
    met(player).isDone = true;
    actionCounter.report(player, 'finishedEncounter', id);
    return goods.give(player, reward);
  }

  function pay(player: Player, price: string): void {
    const [kind, amount] = price.split(':').map(Number);
    goods.take(player, [[currencyOf[kind!]!, amount!]]);
  }

  return {
    answers: {
      1801: (player) => {
        refresh(player);
        return describe(player);
      },

      1802: (player, { answerIndex }) => {
        const row = pending(player);
        const reward = { 1: row.reward1, 2: row.reward2 }[answerIndex];
        if (row.pretype !== EncounterKind.QUESTION || !reward) refuse(Refusal.OTHER_KIND);
        return { ...ok, adventureState: DONE, itemDTO: finish(player, row, reward) };
      },

      1803: (player, { adventureId }) => {
        const row = pending(player);
        if (row.pretype !== EncounterKind.FIGHT || adventureId !== row.id) refuse(Refusal.NO_FIGHT);
        maps.requireField(player);
        const fight = openSoloFight(maps, row.map, (win) => {
          const itemDTO = win ? finish(player, row, row.reward) : [];
          player.push(1805, { win, itemDTO, adventureId });
        });
        const stage = stageOfEnemy(player.role.level);
        const [boss] = tables.Customs[stage]!.completeEventConfig;
        fight.addMonsters(Number(boss));
        fight.enter(player);
        return ok;
      },

      1804: (player) => {
        maps.leaveInstance(player, MapType.ADVENTURE);
        return ok;
      },

      1806: (player, { db: isDoubled }) => {
        const row = pending(player);
        const { id: adventureID, pretype, cost, price, reward } = row;
        if (pretype < EncounterKind.PURCHASE) refuse(Refusal.OTHER_KIND);
        if (isDoubled && pretype !== EncounterKind.DOUBLED_GIFT) refuse(Refusal.NOT_DOUBLED);
        if (isForPatrons(pretype) && player.role.vipLevel === 0) refuse(Refusal.NOT_TOPPED_UP);
        if (pretype === EncounterKind.PURCHASE) pay(player, cost);
        if (isDoubled) pay(player, price);
        finish(player, row, isDoubled ? [...reward, ...reward] : reward);
        return { ...ok, adventureID, adventureState: DONE };
      },
    },

    commands: {
      adventure: {
        help: 'Start an encounter, of a given kind if named: @ adventure 3',
        run(player, kind = '') {
          const ofKind = rows.filter(({ pretype }) => !kind || pretype === Number(kind));
          const row = game.pick(ofKind);
          if (!row) return `没有这种奇遇: ${kind}`;
          meet(player, row.id);
          return undefined;
        },
      },
    },

    /** Starts an encounter at any hour. */
    rich: (player) => meet(player, draw(player)),
  };
};

/**
 * Returns the stage whose boss is the enemy of a hero of this level. The last boss of a region is skipped, because it
 * is much stronger than the one before.
 */
export function stageOfEnemy(level: number): number {
  const stage = Math.max(1, Math.ceil(stageOfLevel(level)) - 1);
  return stage % REGION === 0 ? stage - 1 : stage;
}
