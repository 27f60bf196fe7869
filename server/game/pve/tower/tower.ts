import type { Game, ServerFeature } from '#server/Game';
import type { Instance } from '#server/rules/Instance';
import { requireLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import type { Pair } from '#tables/columns';
import type { TowerCfg } from '#tables/dungeon/TowerCfg';
import { MapType } from '#tables/map/MapType';
import { TaskEvent } from '#tables/task/TaskEvent';
import { TowerFloors, towerProgress } from './TowerFloors';

const NOT_NEXT = 1012;

/** Numbers of the map's monster groups on the two roads of a fork: left and right. */
const roads = [1, 2];
/** Gathering points that may appear on a road, by id: coins, or the weapons of the monsters. */
const Find = { COINS: 1, ARMS: 2 } as const;
/** Hit points of monsters whose weapons the hero has found, as a share of the usual ones. */
const WEAKENED = 0.5;

/** Tower with a hundred floors. On some of them the road forks. */
export const tower = (game: Game): ServerFeature => {
  const { maps, goods, goals, actionCounter, tables } = game;
  const floors = new TowerFloors(maps);
  /** Instances with a fork where the hero has not chosen a road yet. */
  const forks = new WeakMap<Instance, TowerCfg>();
  /** Choice of the hero at a fork, and what it has found there. */
  const finds = new WeakMap<Instance, { floor: TowerCfg; road: number; find: number }>();

  goals.measure(TaskEvent.TOWER, {
    deed: 'clearedFloor',
    reached: (player) => towerProgress(player).floor,
  });

  function addGuards(fight: Instance, { monster }: TowerCfg, group = 1, strength = 1): void {
    const [template, count] = monster as Pair;
    const hp = Math.round(strength * tables.Monster[template]!.hp);
    fight.addMonsters(template, { count, group, hp });
  }

  function clear(player: Player, { id, drop, specialdrop }: TowerCfg): void {
    towerProgress(player).floor = id;
    goods.give(player, [...drop, ...specialdrop]);
    actionCounter.report(player, 'clearedFloor', id);
  }

  function gathered(fight: Instance, player: Player): void {
    const { floor, road, find } = finds.get(fight)!;
    if (find === Find.COINS) {
      towerProgress(player).robbedFloor = floor.id;
      goods.give(player, floor.drop.slice(0, 1));
    }
    addGuards(fight, floor, road, find === Find.ARMS ? WEAKENED : 1);
  }

  return {
    answers: {
      1831: (player) => ({ ...ok, curId: towerProgress(player).floor }),

      1832: (player, { curId }) => {
        floors.requireWay(player);
        const floor = tables.Tower[curId];
        if (!floor || curId !== towerProgress(player).floor + 1) refuse(NOT_NEXT);
        requireLevel(player, floor.level, floor.rebirth);
        const finish = (win: boolean) => {
          if (win) clear(player, floor);
          player.push(1835, { win, win2: win });
        };
        const fight = floors.open(player, floor.mapId, finish, { gathered });
        if (floor.branch > 1) forks.set(fight, floor);
        else addGuards(fight, floor);
        return ok;
      },

      /** Chooses a road. The client repeats the request until it gets the reply; only the first choice counts. */
      1833: (player, { direction }) => {
        const fight = maps.instanceOf(player);
        const floor = fight && forks.get(fight);
        if (!floor || !roads.includes(direction)) refuse(NOT_NEXT);
        if (finds.has(fight)) return ok;
        const hasCoins = towerProgress(player).robbedFloor !== floor.id && game.random() < 0.5;
        const find = hasCoins ? Find.COINS : Find.ARMS;
        finds.set(fight, { floor, road: direction, find });
        const [cell] = fight.field.map.monsterList[direction]!;
        player.after(() => fight.addGatheringPoint(find, cell!));
        return ok;
      },

      1834: (player) => {
        maps.leaveInstance(player, MapType.TOWER);
        return ok;
      },
    },

    commands: {
      floor: {
        help: 'Set the next floor of the tower: @ floor 37',
        run(player, id = '') {
          if (!tables.Tower[id]) return `没有这一层: ${id}`;
          Object.assign(towerProgress(player), { floor: Number(id) - 1, robbedFloor: 0 });
          player.push(1831, { ...ok, curId: Number(id) - 1 });
          return undefined;
        },
      },
    },
  };
};
