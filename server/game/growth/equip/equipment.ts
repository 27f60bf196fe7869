import type { EquipDTO, ItemDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { EquipmentCfg } from '#tables/equipment/EquipmentCfg';
import { BagType } from '#tables/items/BagType';
import { RoleDB } from '#tables/role/RoleDB';
import { TaskEvent } from '#tables/task/TaskEvent';

const Refusal = { LEVEL: 1000, NOT_IN_BAG: 1004, OTHER_JOB: 1012, REBIRTH: 1031 } as const;

/** Equipment slots of a hero. Upgrades and gems belong to the slots, so they remain when the hero wears other gear. */
export const PARTS = [1, 2, 3, 4, 5, 6, 7, 8] as const;

/** Gear that each player wears, by equipment slot. */
const worn = roleRecord(
  'equipment',
  () => ({}) as Partial<Record<number, ItemDTO>>,
  (pieces, player) => hideUnknownIds(player, 'equipment', pieces, 'Equipment'),
);

/** Returns the gear that a player wears. */
const wornGear = (player: Player): ItemDTO[] => Object.values(worn(player)) as ItemDTO[];

/** Returns the table row of the gear in an equipment slot. */
export const wornPiece = (
  { tables }: Game,
  player: Player,
  part: number,
): EquipmentCfg | undefined => tables.Equipment[worn(player)[part]?.itemId ?? ''];

/** Returns the combat power that the worn gear adds. */
export const gearPower = (game: Game, player: Player): number =>
  wornGear(player).reduce(
    (sum, { itemId }) =>
      sum + game.index(RoleDB).caculateZDLObj(game.tables.Equipment[itemId!] ?? {}),
    0,
  );

export const describeWorn = (player: Player): EquipDTO[] =>
  Object.entries(worn(player)).map(([part, piece]) => {
    return { guid: piece!.guid!, equipId: piece!.itemId!, slot: Number(part) };
  });

/** The gear that heroes wear, with its attributes. */
export const equipment = (game: Game): ServerFeature => {
  const { goods, strength, actionCounter, goals, tables } = game;
  const rowOf = ({ itemId }: ItemDTO): EquipmentCfg => tables.Equipment[itemId!]!;
  const powerOf = (piece: ItemDTO): number => game.index(RoleDB).caculateZDLObj(rowOf(piece));

  strength.add((player) => wornGear(player).map(rowOf));

  goals.measure(TaskEvent.WEAR, {
    deed: 'wore',
    reached: (player, [rarity]) =>
      wornGear(player).filter((piece) => rowOf(piece).rareLevel >= rarity!).length,
  });

  function findObstacle({ role, rebirth }: Player, piece: ItemDTO): number | undefined {
    const { level, job, transmigration } = rowOf(piece);
    if (job && job !== Number(role.job)) return Refusal.OTHER_JOB;
    if (transmigration > rebirth) return Refusal.REBIRTH;
    return role.level < level ? Refusal.LEVEL : undefined;
  }

  /** Puts gear on, and returns the replaced gear to the bag. */
  function wear(player: Player, pieces: readonly ItemDTO[]): EquipDTO[] {
    const parts = worn(player);
    goods.takeEntries(
      player,
      pieces.map(({ guid }) => guid!),
    );
    const old = pieces.flatMap((piece) => parts[rowOf(piece).equipPart] ?? []);
    for (const piece of pieces) parts[rowOf(piece).equipPart] = piece;
    goods.putBack(player, old);
    for (const piece of pieces) actionCounter.report(player, 'wore', rowOf(piece).rareLevel);
    player.after(() => strength.refresh(player));
    return pieces.map(describe);
  }

  const describe = (piece: ItemDTO): EquipDTO => ({
    guid: piece.guid!,
    equipId: piece.itemId!,
    slot: rowOf(piece).equipPart,
  });

  /** Returns the best gear for each equipment slot, if it is better than what the hero wears there. */
  function findBest(player: Player): ItemDTO[] {
    const best = { ...worn(player) };
    for (const piece of goods.entries(player, BagType.EQUIPMENT)) {
      const { equipPart } = rowOf(piece);
      const rival = best[equipPart];
      if (findObstacle(player, piece)) continue;
      if (!rival || powerOf(piece) > powerOf(rival)) best[equipPart] = piece;
    }
    const now = wornGear(player);
    return (Object.values(best) as ItemDTO[]).filter((piece) => !now.includes(piece));
  }

  return {
    answers: {
      1500: (player, { guid }) => {
        const piece = goods.entries(player, BagType.EQUIPMENT).find((each) => each.guid === guid);
        if (!piece) refuse(Refusal.NOT_IN_BAG);
        const obstacle = findObstacle(player, piece);
        if (obstacle) refuse(obstacle);
        return { ...ok, equipDto: wear(player, [piece])[0]! };
      },

      1501: (player) => ({ ...ok, equipDto: wear(player, findBest(player)) }),
    },
  };
};
