/*
 * Leads a connection to a hero in up to three requests: 1001 notes the user and returns an
 * existing role, 1002 creates a role if there is none, and 1003 brings the hero into the game. The
 * later requests take the user from the session, so 1001 has to come first. Any refusal ends the
 * request before something is changed.
 */
import type { Game, ServerFeature } from '#server/Game';
import { NO_CAMP } from '#server/rules/camps';
import { ok, refuse } from '#server/rules/refuse';
import { LONGEST_NAME } from '#tables/role/longestName';
import { newRole } from './newRole';

/** Error codes for refused requests. The client has their texts. */
const Refusal = {
  LOGGED_IN_ELSEWHERE: 1025,
  LOGIN_FAILED: 1026,
  HAS_ROLE: 1027,
  NAME_TAKEN: 1028,
  BAD_NAME: 1029,
  NAME_TOO_LONG: 1030,
} as const;

const SERVER_NAME = '云起一区';

/** Login, and creation of roles. */
export const login = (game: Game): ServerFeature => ({
  beforeLogin: {
    1001: (session, { userId, serverId }) => {
      session.userId = userId;
      const { now: curTime, opening: startTime } = game.clock;
      const serverInfoDTO = { curTime, startTime, zone: 8, debug: false, name: SERVER_NAME };
      // Stays undefined for a user without a role on this server.
      const role = game.store.find(userId, serverId)?.role;
      return { ...ok, serverInfoDTO, roleDTO: role };
    },

    1002: ({ userId }, { serverId, name, job, gender, camp }) => {
      checkName(game, name);
      if (game.store.find(userId, serverId)) refuse(Refusal.HAS_ROLE);
      const { Role, TribeType } = game.tables;
      // Keys join job and level, so job "11" finds the row "111" of job "1" at level 11. Comparing
      // the row's job rules that out.
      const hasLooks = Role[`${job}1`]?.job === job && (gender === 0 || gender === 1);
      if (!hasLooks || !(camp === NO_CAMP || TribeType[camp])) refuse(Refusal.LOGIN_FAILED);
      const values = { id: game.players.nextId(), name, job, gender, camp, ctime: game.clock.now };
      const role = newRole(values);
      const stored = { userId, serverId, role, coin: 1000, diamond: 100 };
      // The player is added first, because features react to the creation by changing it, for
      // example by giving goods.
      game.tellFeatures('created', game.players.add(stored));
      return { ...ok, roleDTO: role };
    },

    1003: (session, { roleId }) => {
      const player = game.players.get(roleId);
      const isOwn = player?.stored.userId === session.userId && !player.isBot;
      if (!player || !isOwn) refuse(Refusal.LOGIN_FAILED);
      const { session: before } = player;
      if (before) {
        // The old session leaves before the new one enters, so a hero is never in the game twice.
        // A connection that logs in to its own hero again is not kicked.
        game.leave(before);
        if (before !== session) before.kick(Refusal.LOGGED_IN_ELSEWHERE);
      }
      game.enter(player, session);
      return { ...ok, roleDTO: player.role };
    },
  },

  answers: {
    // Empty, because there is no announcement.
    1006: () => ({ content: '', level: 0 }),
  },
});

/** Refuses names that are taken or that the client does not allow. */
export function checkName(game: Game, name: string): void {
  // Allows digits, Latin letters and Chinese characters. The "+" also refuses an empty name.
  if (!/^[0-9A-Za-z\u4e00-\u9fa5]+$/.test(name)) refuse(Refusal.BAD_NAME);
  if (name.length > LONGEST_NAME) refuse(Refusal.NAME_TOO_LONG);
  if (game.players.isNameTaken(name)) refuse(Refusal.NAME_TAKEN);
}
