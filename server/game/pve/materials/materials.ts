import type { MaterialsDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { requireLevel, requireVip } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { FubenMaterialsDB } from '#tables/dungeon/FubenMaterialsDB';
import type { MaterialsCfg } from '#tables/dungeon/MaterialsCfg';
import { materialSettings } from '#tables/dungeon/materialSettings';
import { Currency } from '#tables/items/Currency';
import { multiplied } from '#tables/items/multiplied';
import { MapType } from '#tables/map/MapType';
import { stepPrice } from '#tables/stepPrice';
import { TaskEvent } from '#tables/task/TaskEvent';
import { openSoloFight } from '../soloFight';

const Refusal = { NO_TRIES: 2611, CLOSED: 6051, BOUGHT_UP: 6055 } as const;
const [SUNDAY, SATURDAY] = [0, 6];

/** Id of the highest cleared floor, by type of material. */
const cleared = roleRecord('materials', () => ({}) as Partial<Record<number, number>>);

/** Material dungeons: floors that a hero fights alone, in a group for each kind of material. */
export const materials = (game: Game): ServerFeature => {
  const { maps, goods, tries, actionCounter, goals, clock, tables } = game;
  const groups = Object.values(game.index(FubenMaterialsDB).groupList) as MaterialsCfg[][];
  goals.measure(TaskEvent.MATERIAL_DUNGEON, { deed: 'clearedMaterials' });

  const triesOf = (type: number) => `materials:${type}`;
  const boughtOf = (type: number) => `boughtMaterials:${type}`;
  const triesLeft = (player: Player, { type, free }: MaterialsCfg) =>
    free + tries.used(player, boughtOf(type)) - tries.used(player, triesOf(type));

  const describe = (player: Player, [first]: readonly MaterialsCfg[]): MaterialsDTO => {
    const { type } = first!;
    return {
      type: String(type),
      maxlevel: cleared(player)[type] ?? 0,
      count: triesLeft(player, first!),
      buycount: tries.used(player, boughtOf(type)),
    };
  };
  const describeAll = (player: Player) => ({
    ...ok,
    dto: groups.map((floors) => describe(player, floors)),
  });
  tries.listen((player) => player.push(1551, describeAll(player)));

  const floorsOf = (type: number) => groups.find(([first]) => first!.type === type) ?? [];
  /** Returns the number of floors that the player has cleared for one kind of material. */
  const heightOf = (player: Player, floors: readonly MaterialsCfg[]) =>
    1 + floors.findIndex(({ id, type }) => id === cleared(player)[type]);

  /** Returns the floor that the player would enter now: the next one, unless it requires a higher level. */
  function currentOf(player: Player, floors: readonly MaterialsCfg[]): MaterialsCfg {
    const height = heightOf(player, floors);
    const next = floors[height];
    const isOpen = next && player.role.level >= next.start && player.rebirth >= next.rebirth;
    return isOpen ? next : floors[height - 1]!;
  }

  function reward(player: Player, floor: MaterialsCfg, times = 1) {
    const isWeekend = [SUNDAY, SATURDAY].includes(new Date(clock.now).getDay());
    const factor = floor.weekendDoub && isWeekend ? 2 * times : times;
    tries.use(player, triesOf(floor.type), times);
    actionCounter.report(player, 'clearedMaterials', floor.type, times);
    return goods.give(player, multiplied(floor.drop, factor));
  }

  function fight(player: Player, floor: MaterialsCfg): void {
    const { id, type } = floor;
    const floors = floorsOf(type);
    const instance = openSoloFight(maps, floor.mapId, (win) => {
      const itemDTO = win ? reward(player, floor) : [];
      if (win) cleared(player)[type] = Math.max(id, cleared(player)[type] ?? 0);
      player.push(1554, { ...ok, id, win, group: describe(player, floors), itemDTO });
    });
    instance.populate();
    instance.enter(player);
  }

  return {
    answers: {
      1551: describeAll,

      1552: (player, { id }) => {
        maps.requireField(player);
        const floor = tables.Materials[id] ?? refuse(Refusal.CLOSED);
        const floors = floorsOf(floor.type);
        if (floors.indexOf(floor) > heightOf(player, floors)) refuse(Refusal.CLOSED);
        if (triesLeft(player, floor) <= 0) refuse(Refusal.NO_TRIES);
        requireLevel(player, floor.start, floor.rebirth);
        fight(player, floor);
        return { ...ok, id };
      },

      1553: (player) => {
        maps.leaveInstance(player, MapType.INSTANCE);
        return ok;
      },

      /**
       * Gives the rewards of the floors that the screen offers, without a fight. A player has to win each dungeon's
       * first floor before.
       */
      1555: (player) => {
        maps.requireField(player);
        requireVip(player, materialSettings.sweepLevel);
        const open = groups.filter(
          (floors) => heightOf(player, floors) > 0 && triesLeft(player, floors[0]!) > 0,
        );
        if (open.length === 0) refuse(Refusal.NO_TRIES);
        const itemDTO = open.flatMap((floors) => {
          const floor = currentOf(player, floors);
          cleared(player)[floor.type] = floor.id;
          return reward(player, floor, triesLeft(player, floor));
        });
        return { ...ok, itemDTO, group: open.map((floors) => describe(player, floors)) };
      },

      1556: (player, { type }) => {
        const floors = floorsOf(type);
        const next = floors[Math.min(heightOf(player, floors), floors.length - 1)];
        if (!next) refuse(Refusal.CLOSED);
        const bought = tries.used(player, boughtOf(type));
        const { materialsBuy = 0 } = tables.VIP[player.role.vipLevel] ?? {};
        if (bought >= materialSettings.boughtTries + materialsBuy) refuse(Refusal.BOUGHT_UP);
        goods.take(player, [[Currency.DIAMOND, stepPrice(next.cost, bought + 1)]]);
        tries.use(player, boughtOf(type));
        return { ...ok, type, count: triesLeft(player, next), buyCount: bought + 1 };
      },
    },
  };
};
