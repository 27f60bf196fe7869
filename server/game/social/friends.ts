/*
 * Answers two requests, 2001 with a list of friends made up from players flagged isNeighbour and
 * 2013 with an empty list. Nothing is stored: each 2001 request filters, sorts by distance in
 * level and cuts the list anew, so it changes as players level up or leave the field.
 */
import type { FriendsDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok } from '#server/rules/refuse';

const FRIENDS = 5;

/** Until players can make friends, the neighbours of their level are. */
export const friends = (game: Game): ServerFeature => {
  const describe = (friend: Player): FriendsDTO => {
    const { id, name, level, vipLevel, gender: sex } = friend.role;
    const isOnline = game.maps.isOnField(friend);
    const zhanli = game.strength.powerOf(friend);
    return { id, name, level, vipLevel, sex, isOnline, zhanli, serverId: 1, offlineTime: 0 };
  };

  return {
    answers: {
      2001: ({ role }) => {
        const farFrom = (player: Player) => Math.abs(player.role.level - role.level);
        // filter returns a new array, so the sort below leaves the order of players.all alone.
        const neighbours = game.players.all.filter(({ isNeighbour }) => isNeighbour);
        neighbours.sort((one, other) => farFrom(one) - farFrom(other));
        const awake = neighbours.filter((each) => game.maps.isOnField(each));
        return { ...ok, friends: awake.slice(0, FRIENDS).map(describe) };
      },
      2013: () => ({ ...ok, friends: [] }),
    },
  };
};
