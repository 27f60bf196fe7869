import type { ItemCount, Pair } from '#tables/columns';
import type { SevenTreasuresTowerCfg } from '#tables/dungeon/SevenTreasuresTowerCfg';
import type { TowerCfg } from '#tables/dungeon/TowerCfg';
import { TowerDB } from '#tables/dungeon/TowerDB';
import { TaskEvent } from '#tables/task/TaskEvent';
import { MapType } from '#world/map/mapTypes';
import type { Game, ServerFeature } from '../../Game';
import type { Instance } from '../../Instance';
import { requireLevel } from '../../levels';
import type { Player } from '../../Player';
import { roleRecord } from '../../records';
import { ok, refuse } from '../../refuse';
import { openSoloFight } from './soloFight';

const Refusal = { NOT_NEXT: 1012, NO_PRIZE_YET: 1013, PRIZE_TAKEN: 1014, NO_RESET: 2611 } as const;

/** Where the road forks, the groups of the map's monsters are its two ends, in this order. */
const roads = [1, 2];
/** What may lie on a road, as rows of gathering points. */
const Find = { COINS: 1, ARMS: 2 } as const;
/** What is left of guards who have lost their arms. */
const WEAKENED = 0.5;

const TOP_FLOOR = 7;
const RESET = 'sevenTowerReset';
/** The setting that names what a reset costs after the free one. */
const RESET_PRICE = 102;
const DOUBLED_PRIZES = 10;

const climb = roleRecord('towers', () => ({
  /** The highest floor that is cleared. */
  floor: 0,
  /** The same in the present run of the tower of seven treasures. */
  sevenFloor: 0,
  /** Top prizes taken, and whether this run's is among them. */
  prizes: 0,
  hasPrize: false,
}));

/** A tower with a hundred floors, and one of seven that is climbed again and again. */
export const towers = (game: Game): ServerFeature => {
  const { maps, goods, goals, tries, deeds, tables } = game;
  goals.measure(TaskEvent.TOWER, {
    deed: 'clearedFloor',
    reached: (player) => climb(player).floor,
  });

  /** Floors that are won: from there the hero may go on to the next. */
  const won = new WeakSet<Instance>();
  /** Floors whose road forks, until the hero has chosen. */
  const forks = new WeakMap<Instance, TowerCfg>();

  function requireWay(player: Player): void {
    const fight = maps.instanceOf(player);
    if (!fight || !won.has(fight)) maps.requireField(player);
  }

  function openFloor(player: Player, mapId: number, finish: (isWin: boolean) => void): Instance {
    const fight = openSoloFight(
      maps,
      mapId,
      (isWin) => {
        if (isWin) won.add(fight);
        finish(isWin);
      },
      { gathered: (instance) => gathered(player, instance) },
    );
    fight.enter(player);
    return fight;
  }

  // ---- the tower

  function addGuards(fight: Instance, { monster }: TowerCfg, group = 1, strength = 1): void {
    const [template, count] = monster as Pair;
    const hp = Math.round(strength * tables.Monster[template]!.hp);
    fight.addMonsters(template, { count, group, hp });
  }

  function clear(player: Player, { id, drop, specialdrop }: TowerCfg): void {
    climb(player).floor = id;
    goods.give(player, [...drop, ...specialdrop]);
    deeds.report(player, 'clearedFloor', id);
  }

  /** What the hero has found on the road that it chose, and how that helps it. */
  const finds = new WeakMap<Instance, { floor: TowerCfg; road: number; find: number }>();

  function gathered(player: Player, fight: Instance): void {
    const { floor, road, find } = finds.get(fight)!;
    if (find === Find.COINS) goods.give(player, floor.drop.slice(0, 1));
    addGuards(fight, floor, road, find === Find.ARMS ? WEAKENED : 1);
  }

  // ---- the tower of seven treasures

  const sevenRow = (id: number): SevenTreasuresTowerCfg | undefined =>
    tables.SevenTreasuresTower[id];

  function nextSevenFloor(player: Player): number | undefined {
    const row = sevenRow(climb(player).sevenFloor);
    if (row) return row.cardnumbe < TOP_FLOOR ? row.id + 1 : undefined;
    return firstSevenFloor(player).id;
  }

  /** Each breakthrough leads to a tower of its own. */
  const firstSevenFloor = (player: Player) =>
    game.index(TowerDB).sevenTowerList.findLast(({ rebirth }) => rebirth <= player.rebirth)!;

  function describeSeven(player: Player) {
    const { sevenFloor, prizes, hasPrize } = climb(player);
    const reset = tries.used(player, RESET);
    return { curId: sevenFloor, reset, rewardNum: prizes, state: Number(hasPrize) };
  }
  tries.listen((player) => player.push(1836, describeSeven(player)));

  function isPrizeDue(player: Player): boolean {
    const { sevenFloor, hasPrize } = climb(player);
    return !hasPrize && sevenRow(sevenFloor)?.cardnumbe === TOP_FLOOR;
  }

  function givePrize(player: Player): void {
    const run = climb(player);
    const times = run.prizes < DOUBLED_PRIZES ? 2 : 1;
    run.prizes++;
    run.hasPrize = true;
    const { drop } = sevenRow(run.sevenFloor)!;
    goods.give(
      player,
      drop.map(([id, count]): ItemCount => [id, times * count]),
    );
  }

  return {
    answers: {
      1831: (player) => ({ ...ok, curId: climb(player).floor }),

      1832: (player, { curId }) => {
        requireWay(player);
        const floor = tables.Tower[curId];
        if (!floor || curId !== climb(player).floor + 1) refuse(Refusal.NOT_NEXT);
        requireLevel(player, floor.level, floor.rebirth);
        const fight = openFloor(player, floor.mapId, (win) => {
          if (win) clear(player, floor);
          player.push(1835, { win, win2: win });
        });
        if (floor.branch > 1) forks.set(fight, floor);
        else addGuards(fight, floor);
        return ok;
      },

      /** The client asks again until it hears the reply. Only its first choice counts. */
      1833: (player, { direction }) => {
        const fight = maps.instanceOf(player);
        const floor = fight && forks.get(fight);
        if (!floor || !roads.includes(direction)) refuse(Refusal.NOT_NEXT);
        if (finds.has(fight)) return ok;
        const find = game.random() < 0.5 ? Find.COINS : Find.ARMS;
        finds.set(fight, { floor, road: direction, find });
        const [cell] = fight.field.map.monsterList[direction]!;
        player.after(() => fight.addGatheringPoint(find, cell!));
        return ok;
      },

      1834: (player) => {
        maps.leaveInstance(player, MapType.TOWER);
        return ok;
      },

      1836: describeSeven,

      1837: (player, { fubenId }) => {
        requireWay(player);
        const row = sevenRow(fubenId);
        if (!row || fubenId !== nextSevenFloor(player)) refuse(Refusal.NOT_NEXT);
        const fight = openFloor(player, row.mapId, (isWin) => {
          if (isWin) {
            climb(player).sevenFloor = row.id;
            deeds.report(player, 'clearedSevenFloor', row.cardnumbe);
          }
          const items = isWin ? goods.give(player, row.preview) : [];
          player.push(1839, { isWin, items, fubenId: climb(player).sevenFloor });
        });
        fight.populate();
        return { ...ok, curId: fubenId };
      },

      1838: (player) => {
        maps.leaveInstance(player, MapType.SEVEN_TOWER);
        return ok;
      },

      1840: (player) => {
        const run = climb(player);
        const used = tries.used(player, RESET);
        if (run.sevenFloor === 0) refuse(Refusal.NOT_NEXT);
        const { sevenTreasuresTowerCount = 0 } = tables.VIP[player.role.vipLevel] ?? {};
        if (used >= sevenTreasuresTowerCount) refuse(Refusal.NO_RESET);
        const [item, count] = tables.Config[RESET_PRICE]!.value.split(':');
        if (used > 0) goods.take(player, [[item!, Number(count)]]);
        // The client warns only of the prize of a tower that the hero has outgrown.
        const isSameTower = firstSevenFloor(player).rebirth === sevenRow(run.sevenFloor)!.rebirth;
        if (isSameTower && isPrizeDue(player)) givePrize(player);
        tries.use(player, RESET);
        Object.assign(run, { sevenFloor: 0, hasPrize: false });
        return { ...ok, curId: 0, reset: used + 1 };
      },

      1841: (player) => {
        if (climb(player).hasPrize) refuse(Refusal.PRIZE_TAKEN);
        if (!isPrizeDue(player)) refuse(Refusal.NO_PRIZE_YET);
        givePrize(player);
        const { curId, rewardNum, state } = describeSeven(player);
        return { ...ok, curId, rewardNum, state };
      },
    },

    commands: {
      /** "@ floor 37" is the next one. */
      floor(player, id = '') {
        if (!tables.Tower[id]) return `没有这一层: ${id}`;
        climb(player).floor = Number(id) - 1;
        player.push(1831, { ...ok, curId: Number(id) - 1 });
        return undefined;
      },

      /** "@ seven 6": so many floors of the hero's tower are cleared. */
      seven(player, count = '0') {
        const cleared = Math.min(TOP_FLOOR, Number(count) || 0);
        const sevenFloor = cleared > 0 ? firstSevenFloor(player).id + cleared - 1 : 0;
        Object.assign(climb(player), { sevenFloor, hasPrize: false });
        player.push(1836, describeSeven(player));
      },
    },
  };
};
