/*
 * Runs a tower whose floors are fought strictly one after another. Requests and the admin command
 * share the player's progress record: the id of the last cleared floor (0 before the first),
 * whether this run's prize is taken, and the number of prizes over all runs. Request 1837 opens
 * the next floor, and the callback at the end of the fight records a win and pushes 1839. On the
 * top floor the prize falls due. It is claimed with 1841 or paid out by the reset 1840, which sets
 * the floor back to 0.
 */
import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import type { SevenTreasuresTowerCfg } from '#tables/dungeon/SevenTreasuresTowerCfg';
import { DOUBLED_PRIZES, getResetPrice, TOP_FLOOR } from '#tables/dungeon/sevenTower';
import { TowerDB } from '#tables/dungeon/TowerDB';
import { multiplied } from '#tables/items/multiplied';
import { MapType } from '#tables/map/MapType';
import { TowerFloors, towerProgress } from './TowerFloors';

/**
 * NOT_NEXT also answers a reset when no floor is cleared yet.
 */
const Refusal = { NOT_NEXT: 1012, NO_PRIZE_YET: 1013, PRIZE_TAKEN: 1014, NO_RESET: 2611 } as const;
const RESET = 'sevenTowerReset';

/** Tower of seven treasures, which can be climbed repeatedly for the prize at its top. */
export const sevenTower = (game: Game): ServerFeature => {
  const { maps, goods, tries, actionCounter, tables } = game;
  const floors = new TowerFloors(maps);
  const rowOf = (id: number): SevenTreasuresTowerCfg | undefined => tables.SevenTreasuresTower[id];

  /** Returns the first floor of the tower for the player's number of breakthroughs. */
  const firstFloor = (player: Player) =>
    game.index(TowerDB).sevenTowerList.findLast(({ rebirth }) => rebirth <= player.rebirth)!;

  // With no cleared floor there is no row, so the climb starts at the first floor for the player's
  // breakthroughs. On the top floor the result is undefined, which no requested id equals, so 1837
  // refuses until a reset.
  function nextFloor(player: Player): number | undefined {
    const row = rowOf(towerProgress(player).sevenFloor);
    if (row) return row.cardnumbe < TOP_FLOOR ? row.id + 1 : undefined;
    return firstFloor(player).id;
  }

  function describe(player: Player) {
    const { sevenFloor, prizes, hasPrize } = towerProgress(player);
    const reset = tries.used(player, RESET);
    return { curId: sevenFloor, reset, rewardNum: prizes, state: Number(hasPrize) };
  }
  tries.listen((player) => player.push(1836, describe(player)));

  // Returns what goods.give returns, which becomes the item list of message 1839. The report
  // carries the floor's number within its tower, not its id.
  function clear(player: Player, { id, cardnumbe, preview }: SevenTreasuresTowerCfg) {
    towerProgress(player).sevenFloor = id;
    actionCounter.report(player, 'clearedSevenFloor', cardnumbe);
    return goods.give(player, preview);
  }

  // False at floor 0 too, where there is no row to compare.
  function isPrizeDue(player: Player): boolean {
    const { sevenFloor, hasPrize } = towerProgress(player);
    return !hasPrize && rowOf(sevenFloor)?.cardnumbe === TOP_FLOOR;
  }

  // Needs a sevenFloor that has a row, so callers check isPrizeDue first. The factor is chosen
  // before the count goes up: exactly the first DOUBLED_PRIZES prizes are doubled.
  function givePrize(player: Player): void {
    const run = towerProgress(player);
    const times = run.prizes < DOUBLED_PRIZES ? 2 : 1;
    run.prizes++;
    run.hasPrize = true;
    const { drop } = rowOf(run.sevenFloor)!;
    goods.give(player, multiplied(drop, times));
  }

  return {
    answers: {
      1836: describe,

      1837: (player, { fubenId }) => {
        floors.requireWay(player);
        const row = rowOf(fubenId);
        if (!row || fubenId !== nextFloor(player)) refuse(Refusal.NOT_NEXT);
        const fight = floors.open(player, row.mapId, (isWin) => {
          const items = isWin ? clear(player, row) : [];
          // Read after clear, so a win reports the new floor and a loss the previous one: losing
          // on floor 2 sends 1.
          player.push(1839, { isWin, items, fubenId: towerProgress(player).sevenFloor });
        });
        fight.populate();
        return { ...ok, curId: fubenId };
      },

      1838: (player) => {
        maps.leaveInstance(player, MapType.SEVEN_TOWER);
        return ok;
      },

      1840: (player) => {
        const run = towerProgress(player);
        const used = tries.used(player, RESET);
        if (run.sevenFloor === 0) refuse(Refusal.NOT_NEXT);
        // A VIP level without a row allows no resets. With an allowance of 2, the first reset is
        // free, the second costs the price and the third is refused.
        const { sevenTreasuresTowerCount = 0 } = tables.VIP[player.role.vipLevel] ?? {};
        if (used >= sevenTreasuresTowerCount) refuse(Refusal.NO_RESET);
        // Payment comes before any change to the run, so a player who cannot pay keeps floor and
        // tries.
        if (used > 0) goods.take(player, [getResetPrice()]);
        // After another breakthrough, the next run leads into a higher tower, and an unclaimed prize of the old tower
        // is lost. The client has asked the player to confirm that.
        const isSameTower = firstFloor(player).rebirth === rowOf(run.sevenFloor)!.rebirth;
        // Must run before the floor is set to 0, because both functions read it to find the prize.
        if (isSameTower && isPrizeDue(player)) givePrize(player);
        tries.use(player, RESET);
        // The number of prizes stays, so doubling does not start over with a new run.
        Object.assign(run, { sevenFloor: 0, hasPrize: false });
        return { ...ok, curId: 0, reset: used + 1 };
      },

      1841: (player) => {
        // Checked first, because isPrizeDue is also false for a taken prize and would lead to the
        // wrong code.
        if (towerProgress(player).hasPrize) refuse(Refusal.PRIZE_TAKEN);
        if (!isPrizeDue(player)) refuse(Refusal.NO_PRIZE_YET);
        givePrize(player);
        const { curId, rewardNum, state } = describe(player);
        return { ...ok, curId, rewardNum, state };
      },
    },

    commands: {
      seven: {
        help: 'Set the number of cleared floors in the seven-treasure tower: @ seven 6',
        run(player, count = '0') {
          // Text that is not a number counts as 0, and 9 is cut to TOP_FLOOR.
          const cleared = clamp(Number(count) || 0, 0, TOP_FLOOR);
          // Floor ids within a tower are consecutive: if the first is 8, six cleared floors give
          // 13.
          const sevenFloor = cleared > 0 ? firstFloor(player).id + cleared - 1 : 0;
          Object.assign(towerProgress(player), { sevenFloor, hasPrize: false });
          player.push(1836, describe(player));
        },
      },
    },
  };
};
