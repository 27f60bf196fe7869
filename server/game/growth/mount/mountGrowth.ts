import type { Game } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { entriesOf, roleRecord } from '#server/rules/records';
import { ok } from '#server/rules/refuse';
import { MountDB } from '#tables/mount/MountDB';
import { levelInRank, rankOf } from '#tables/mount/mountRanks';

/** Kinds of pills for mounts, as rows of `MountDevelop`. */
export const [DRAGON, PHOENIX] = [1, 2] as const;

/** Progress of a player's mounts. `curMountID` of the role is the one that the hero rides. */
export const mountGrowth = roleRecord(
  'mounts',
  () => ({
    /** Level that all mounts share, counted through all ranks. */
    level: 1,
    exp: 0,
    /** Stars of each mount that the player owns, by mount id. */
    stars: {} as Partial<Record<number, number>>,
    /** Number of pills taken, by kind. */
    pills: { [DRAGON]: 0, [PHOENIX]: 0 } as Record<typeof DRAGON | typeof PHOENIX, number>,
    flight: 0,
  }),
  ({ stars }, player) => hideUnknownIds(player, 'mounts.stars', stars, 'MountChange'),
);

export const hasMount = ({ role }: Player): boolean => role.curMountID > 0;

export function describeLevel(player: Player) {
  const { level, exp } = mountGrowth(player);
  return { maxRate: rankOf(level), curLevel: levelInRank(level), exp };
}

/** Returns the data of all mounts for the client. */
export function describeMounts(player: Player) {
  const { stars, pills, flight } = mountGrowth(player);
  return {
    ...describeLevel(player),
    curMountId: player.role.curMountID,
    longhunCount: pills[DRAGON],
    fenghunCount: pills[PHOENIX],
    huanhuaInfo: entriesOf(stars),
    fzLv: flight,
  };
}

/** Returns the data of a new mount for the client. */
export function describeNew(player: Player, mountId: number) {
  const { maxRate, curLevel } = describeLevel(player);
  return { ...ok, maxRate, curLevel, huanhuaInfo: { key: mountId, value: 1 } };
}

export function ride({ maps }: Game, player: Player, mountId: number): void {
  player.role.curMountID = mountId;
  maps.tellOthers(player, 2426, { id: player.id, curRate: mountId });
}

/** Gives the first mount, which players get automatically. */
export function giveFirstMount(game: Game, player: Player): void {
  if (hasMount(player)) return;
  const { id } = game.index(MountDB).huanhuaList[0]!;
  mountGrowth(player).stars[id] = 1;
  ride(game, player, id);
  player.after(() => {
    player.push(2427, describeNew(player, id));
    game.strength.refresh(player);
  });
}
