/*
 * Leads a client from account to hero: 1001 remembers the account on the session, 1002 creates a
 * role for it, and 1003 enters the game with a stored role. Later requests rely on
 * `session.player`, which 1003 sets. A map from role to session keeps each hero in one session at
 * a time, and changes to roles are saved at once.
 */
import type { RoleDTO } from '#framework/net/messages.generated';
import { heroAt } from '#tables/balance/curve';
import type { ServerFeature } from '../GameServer';
import type { RoleStore } from '../RoleStore';
import type { Session } from '../Session';
import { newRole } from './newRole';

/** Why a request is refused; the client has the texts. */
const Refusal = {
  LOGGED_IN_ELSEWHERE: 1025,
  LOGIN_FAILED: 1026,
  HAS_ROLE: 1027,
  NAME_TAKEN: 1028,
  BAD_NAME: 1029,
  NAME_TOO_LONG: 1030,
} as const;

const SERVER_NAME = '云起一区';
const LONGEST_NAME = 12;
const DAY = 86_400_000;

const ok = { code: { ok: true } };
const refused = (code: number) => ({ code: { ok: false, code } });

/** Accounts with their roles, and what the server knows of each hero. */
export function login(roles: RoleStore): ServerFeature {
  // The reported start lies one day before this feature was created.
  const startTime = Date.now() - DAY;
  /** By role. */
  const players = new Map<number, Session>();

  return {
    answers: {
      1001: (session, { userId, serverId }) => {
        session.userId = userId;
        const curTime = Date.now();
        const serverInfoDTO = { curTime, startTime, zone: 8, debug: false, name: SERVER_NAME };
        return { ...ok, serverInfoDTO, roleDTO: roles.find(userId, serverId)?.role };
      },

      1002: (session, request) => {
        // The name is checked before the account's existing role, so a bad name decides the
        // refusal if both apply.
        const fault = faultOf(request.name, roles);
        if (fault) return refused(fault);
        if (roles.find(session.userId, request.serverId)) return refused(Refusal.HAS_ROLE);
        const { serverId, name, job, gender, camp } = request;
        const id = roles.nextId();
        const role = newRole({ id, name, job, gender, camp, ctime: Date.now() });
        roles.save({ userId: session.userId, serverId, role, coin: 1000, diamond: 100 });
        return { ...ok, roleDTO: role };
      },

      1003: (session, { roleId }) => {
        const stored = roles.get(roleId);
        // The role has to belong to the account that 1001 put on this session.
        if (stored?.userId !== session.userId) return refused(Refusal.LOGIN_FAILED);
        const before = players.get(roleId);
        // Entering again from the same session must not kick it. The new session is registered
        // after the kick, so cleaning up the old one can't remove it.
        if (before !== session) before?.kick(Refusal.LOGGED_IN_ELSEWHERE);
        players.set(roleId, session);
        session.player = stored;
        roles.save(stored);
        return { ...ok, roleDTO: stored.role };
      },

      1016: ({ player }) => ({ ...ok, zhanli: powerOf(player!.role) }),

      1017: ({ player }, { newName }) => {
        const fault = faultOf(newName, roles);
        if (fault) return { ...refused(fault), newName };
        player!.role.name = newName;
        roles.save(player!);
        return { ...ok, newName };
      },

      1018: ({ player }) => {
        // Swaps 0 and 1.
        player!.role.gender = 1 - player!.role.gender;
        roles.save(player!);
        return ok;
      },
    },

    commands: {
      level(session, text) {
        // Text that isn't a number, 0 and negative values all give level 1, while "12x" gives 12.
        const level = Math.max(1, Number.parseInt(text ?? '', 10) || 1);
        Object.assign(session.player!.role, { level, exp: 0 });
        roles.save(session.player!);
        session.push(1011, { level, exp: 0 });
      },
    },

    left(session) {
      const id = session.player?.role.id;
      // A kicked session may leave after its successor has entered, and must not delete the
      // successor's entry.
      if (id !== undefined && players.get(id) === session) players.delete(id);
    },
  };
}

function faultOf(name: string, roles: RoleStore): number | undefined {
  // Allows digits, Latin letters and common Chinese characters. An empty name fails, as at least
  // one character is required.
  if (!/^[0-9A-Za-z\u4e00-\u9fa5]+$/.test(name)) return Refusal.BAD_NAME;
  // Each allowed character has length 1, so twelve Chinese characters fit as well as twelve
  // letters.
  if (name.length > LONGEST_NAME) return Refusal.NAME_TOO_LONG;
  return roles.hasName(name) ? Refusal.NAME_TAKEN : undefined;
}

/** Weighs as the client's table of attributes does. */
function powerOf(role: RoleDTO): number {
  const { hp, atk, def, crit, critDef, hit, dodge } = heroAt(role.level);
  // Only the share of `hp` is rounded down. With 1005 `hp`, 50 `atk`, 30 `def` and 10 for each of
  // the other four, this gives 100 + 160 + 120 = 380.
  return Math.trunc(hp / 10) + 2 * (atk + def) + 3 * (crit + critDef + hit + dodge);
}
