import type { Game } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { entriesOf, roleRecord } from '#server/rules/records';
import { ok } from '#server/rules/refuse';
import { MountDB } from '#tables/mount/MountDB';
import { levelInRank, rankOf } from '#tables/mount/mountRanks';

/** The kinds of pills that mounts eat, as rows of `MountDevelop`. */
export const [DRAGON, PHOENIX] = [1, 2] as const;

/** How a player's mounts have grown. Which of them the hero rides says `curMountID` of the role. */
export const mountGrowth = roleRecord(
  'mounts',
  () => ({
    /** Of all ranks together. */
    level: 1,
    exp: 0,
    /** The stars of each mount that the player owns. */
    stars: {} as Partial<Record<number, number>>,
    /** How many of each kind they have eaten. */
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

/** All that the client is told of them. */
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

/** What the client is told of one that has just come. */
export function describeNew(player: Player, mountId: number) {
  const { maxRate, curLevel } = describeLevel(player);
  return { ...ok, maxRate, curLevel, huanhuaInfo: { key: mountId, value: 1 } };
}

export function ride({ maps }: Game, player: Player, mountId: number): void {
  player.role.curMountID = mountId;
  maps.tellOthers(player, 2426, { id: player.id, curRate: mountId });
}

/** The first one comes by itself. */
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
