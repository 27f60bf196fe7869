/*
 * Keeps who is a friend of whom, who has applied and who is blocked, and answers the requests of
 * clients about it. The relations live in the record behind circle as ids, which playersOf turns
 * into players. An application has to pass obstacleTo before apply writes it into the receiver's
 * record, and agree runs obstacleTo again before it makes the two friends. agree and part change
 * both records, so friendship stays mutual, whereas applicants and blocked are one-sided. Gifts to
 * bots are only noted in owedGifts, from which sociability returns them.
 */
import type { EntryDTO, FriendsDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import type { Game, ServerFeature } from '#server/Game';
import { MINUTE } from '#server/rules/Clock';
import { nearestInLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { coinsOf } from '#tables/balance/curve';
import { Currency } from '#tables/items/Currency';
import { sendMail } from '../mail/mail';

/**
 * BLOCKED means that the player has blocked the other one, BLOCKED_BY the reverse. GIVEN concerns
 * a second gift to the same friend, GIFTS the limit over all friends. IN_LIST and NOT_IN_LIST
 * refer to the list of blocked players.
 */
const Refusal = {
  NOBODY: 2801,
  ONESELF: 2802,
  FRIENDS: 2803,
  ASKED: 2804,
  FULL: 2805,
  OTHER_FULL: 2806,
  BLOCKED: 2807,
  BLOCKED_BY: 2808,
  NOT_ASKED: 2809,
  NO_FRIEND: 2810,
  GIVEN: 2811,
  GIFTS: 2812,
  IN_LIST: 2813,
  NOT_IN_LIST: 2814,
} as const;

/**
 * Limits friends only, not applicants or blocked players. It is checked for both sides, when
 * applying and again when accepting, since either list may have filled up in between.
 */
const MOST = 50;
const RECOMMENDED = 6;
/** Number of players with the closest level from which suggestions are drawn, so that refreshing shows others. */
const SUGGESTION_POOL = 18;
const GIFTS_A_DAY = 10;
/** Value of a gift, in multiples of the coins that a monster of the friend's level drops. */
const GIFT = 30;

/** Relations of a player to others, by their ids. */
const circle = roleRecord('friends', () => ({
  friends: [] as number[],
  /** Ids of players who wait for an answer, the oldest application first. */
  applicants: [] as number[],
  blocked: [] as number[],
  lastSeen: 0,
}));

const without = (ids: readonly number[], id: number): number[] => ids.filter((each) => each !== id);

/**
 * Looking into one of the two records is enough, because agree and part change both together.
 */
export const areFriends = (one: Player, other: Player): boolean =>
  circle(one).friends.includes(other.id);
export const hasBlocked = (player: Player, other: Player): boolean =>
  circle(player).blocked.includes(other.id);
/** Returns whether a player is online, including those in an instance. */
export const isOnline = ({ maps }: Game, player: Player): boolean =>
  maps.heroOf(player) !== undefined;

export const applicantsOf = (game: Game, player: Player): Player[] =>
  playersOf(game, circle(player).applicants);

/**
 * Keeps the order of the ids and skips those for which no player is found, so the result may be
 * shorter than the stored list.
 */
const playersOf = ({ players }: Game, ids: readonly number[]): Player[] =>
  ids.flatMap((id) => players.get(id) ?? []);

// ---- becoming friends

/** Returns the error code if a player can't apply for friendship with another one. */
export function obstacleTo(player: Player, other: Player | undefined): number | undefined {
  // The first obstacle found is the one reported, and the check for a missing player must come
  // first because the others read its record. With 49 friends on both sides the result is
  // undefined, with 50 on either side it is a refusal.
  if (!other) return Refusal.NOBODY;
  if (other === player) return Refusal.ONESELF;
  if (areFriends(player, other)) return Refusal.FRIENDS;
  if (circle(other).applicants.includes(player.id)) return Refusal.ASKED;
  if (hasBlocked(player, other)) return Refusal.BLOCKED;
  if (hasBlocked(other, player)) return Refusal.BLOCKED_BY;
  if (circle(player).friends.length >= MOST) return Refusal.FULL;
  return circle(other).friends.length >= MOST ? Refusal.OTHER_FULL : undefined;
}

/**
 * Checks nothing itself. Callers must have got undefined from obstacleTo, or the id could end up
 * in the list twice.
 */
export function apply(player: Player, other: Player): void {
  circle(other).applicants.push(player.id);
  other.push(2008, { ...ok, applyId: player.id });
}

/** Accepts an application for friendship. Returns whether the two players are friends now. */
export function agree(game: Game, player: Player, applicant: Player): boolean {
  const both = [player, applicant];
  // Both applications must go before the check, since obstacleTo would otherwise find the
  // applicant in the player's list and return ASKED. This also means that a failed attempt uses up
  // the application: if the player already has 50 friends, the result is false and the applicant
  // has to apply again.
  dropApplication(player, applicant);
  dropApplication(applicant, player);
  if (obstacleTo(applicant, player) !== undefined) return false;
  circle(player).friends.push(applicant.id);
  circle(applicant).friends.push(player.id);
  for (const each of both) tellFriends(game, each);
  return true;
}

function dropApplication(player: Player, applicant: Player): void {
  const record = circle(player);
  record.applicants = without(record.applicants, applicant.id);
}

function part(game: Game, player: Player, other: Player): void {
  for (const [one, another] of [
    [player, other],
    [other, player],
  ] as const) {
    const record = circle(one);
    record.friends = without(record.friends, another.id);
  }
  // Only the other player gets a new list here. The one who ended the friendship learns of it from
  // the answer to the request.
  tellFriends(game, other);
}

/**
 * The list is built inside the callback, so it shows the friends at the time when that runs, not
 * at the time of this call.
 */
const tellFriends = (game: Game, player: Player): void =>
  player.after(() => player.push(2001, { ...ok, friends: friendsOf(game, player) }));

// ---- list of friends for clients

const friendsOf = (game: Game, player: Player): FriendsDTO[] =>
  playersOf(game, circle(player).friends).map((each) => describe(game, each));

function describe(game: Game, player: Player): FriendsDTO {
  const { id, name, level, vipLevel, gender: sex } = player.role;
  const isHere = isOnline(game, player);
  // A lastSeen of 0 means that the player has not been seen yet, and the opening of the server
  // then counts as the last time. Without this, offlineTime would be the whole value of the clock.
  const seen = circle(player).lastSeen || game.clock.opening;
  const offlineTime = isHere ? 0 : game.clock.now - seen;
  const zhanli = game.strength.powerOf(player);
  return { id, name, level, vipLevel, sex, isOnline: isHere, zhanli, serverId: 1, offlineTime };
}

// ---- gifts to friends

/** Ids of friends whose gifts a bot has not returned yet. */
export const owedGifts = roleRecord('owedGifts', () => ({ to: [] as number[] }));

/**
 * The amount depends on the level of the receiver, not of the giver. Bots use this function too
 * when they return a gift.
 */
export function sendGift(game: Game, giver: Player, friend: Player): void {
  sendMail(game, friend, {
    title: '好友赠礼',
    content: `${giver.role.name}送来一份心意，请笑纳。`,
    goods: [[Currency.COIN, GIFT * coinsOf(friend.role.level)]],
  });
}

export const friends = (game: Game): ServerFeature => {
  const { players, tries, clock } = game;

  const requireFriend = (player: Player, id: number): Player => {
    const friend = players.get(id);
    return friend && areFriends(player, friend) ? friend : refuse(Refusal.NO_FRIEND);
  };

  /** Finds a player by name, real players first. Bots may have the same name. */
  const find = (name: string): Player | undefined => {
    const found = players.all.filter(({ role }) => [name, getRealName(name)].includes(role.name));
    return found.find(({ isBot }) => !isBot) ?? found[0];
  };

  const strangersNear = (player: Player): Player[] => {
    const strangers = players.all.filter(
      (each) => isOnline(game, each) && obstacleTo(player, each) === undefined,
    );
    // Real players come first and fill the list if there are enough. With 2 of them, 4 bots are
    // drawn at random from the 18 nearest in level; splice removes each drawn bot from the pool,
    // so none appears twice. The player is not among the strangers, because obstacleTo returns
    // ONESELF.
    const persons = strangers.filter(({ isBot }) => !isBot);
    const near = strangers
      .filter(({ isBot }) => isBot)
      .sort(nearestInLevel(player.role.level))
      .slice(0, SUGGESTION_POOL);
    while (near.length > 0 && persons.length < RECOMMENDED) {
      persons.push(...near.splice(Math.floor(game.random() * near.length), 1));
    }
    return persons.slice(0, RECOMMENDED);
  };

  /** Answers several applications for friendship. Returns for each whether it succeeded. */
  const answerAll = (player: Player, ids: readonly number[], answer: (from: Player) => boolean) => {
    // Ids without an application are ignored, and the request is refused only if none is left. The
    // answers come in the order of the applications, not of the requested ids.
    const waiting = applicantsOf(game, player).filter(({ id }) => ids.includes(id));
    if (waiting.length === 0) refuse(Refusal.NOT_ASKED);
    // Each answer takes effect before the next one is given. A player with 49 friends who accepts
    // three applicants gets a count of 1 for the first success and 0 for those after it, as the
    // list is full by then.
    const entrys = waiting.map(
      (each): EntryDTO => ({ guid: each.id, count: Number(answer(each)) }),
    );
    return { ...ok, entrys };
  };

  const see = (player: Player) => {
    circle(player).lastSeen = clock.now;
  };
  // Stamps everyone online each minute, in addition to the stamp on leaving, so that lastSeen is
  // not far behind if a player's leaving goes unnoticed.
  clock.every(MINUTE, () => {
    for (const each of players.all) if (isOnline(game, each)) see(each);
  });

  return {
    answers: {
      2001: (player) => ({ ...ok, friends: friendsOf(game, player) }),
      2002: (player) => ({
        ...ok,
        friends: strangersNear(player).map((each) => describe(game, each)),
      }),

      2003: (player, { targetName }) => {
        const other = find(targetName);
        const obstacle = obstacleTo(player, other);
        if (obstacle !== undefined) refuse(obstacle);
        // obstacleTo has refused an undefined player with NOBODY, so other is defined here.
        apply(player, other!);
        return { ...ok, targetName };
      },

      2004: (player, { targetId = [] }) => {
        // The Set keeps a repeated id from applying twice, because all obstacles are determined
        // before the first application is written.
        const others = [...new Set(targetId)].map((id) => players.get(id));
        const obstacles = others.map((each) => obstacleTo(player, each));
        const asked = others.filter((_, index) => obstacles[index] === undefined) as Player[];
        // One possible application is enough for success, and the answer then names only the
        // players asked. If there is none, the first obstacle is reported, or NOBODY for an empty
        // request.
        if (asked.length === 0) refuse(obstacles[0] ?? Refusal.NOBODY);
        for (const each of asked) apply(player, each);
        return { ...ok, targetId: asked.map(({ id }) => id) };
      },

      2005: (player) => ({
        ...ok,
        friends: applicantsOf(game, player).map((each) => describe(game, each)),
      }),

      2006: (player, { targetId = [] }) =>
        answerAll(player, targetId, (from) => agree(game, player, from)),

      2007: (player, { targetId = [] }) =>
        answerAll(player, targetId, (from) => {
          dropApplication(player, from);
          return true;
        }),

      2009: (player, { targetId }) => {
        const other = players.get(targetId) ?? refuse(Refusal.NOBODY);
        if (other === player) refuse(Refusal.ONESELF);
        if (hasBlocked(player, other)) refuse(Refusal.IN_LIST);
        // Ends the friendship so that nobody is a friend and blocked at once. The player's own
        // application to the other one may remain, but agree will reject it because obstacleTo
        // sees the block.
        if (areFriends(player, other)) part(game, player, other);
        dropApplication(player, other);
        circle(player).blocked.push(other.id);
        return { ...ok, roleId: other.id };
      },

      2010: (player, { targetId }) => {
        part(game, player, requireFriend(player, targetId));
        return { ...ok, roleId: targetId };
      },

      // Works on the id alone, so it needs no player to exist for it. A friendship ended by the
      // block does not come back.
      2011: (player, { targetId }) => {
        const record = circle(player);
        if (!record.blocked.includes(targetId)) refuse(Refusal.NOT_IN_LIST);
        record.blocked = without(record.blocked, targetId);
        return { ...ok, roleId: targetId };
      },

      2012: (player, { targetId }) => {
        const friend = requireFriend(player, targetId);
        const gift = `gift:${friend.id}`;
        // Both limits are checked before either counter is raised, so a refused gift costs no try.
        // One counter is kept for each friend and one for all gifts together.
        if (tries.used(player, gift) > 0) refuse(Refusal.GIVEN);
        if (tries.used(player, 'gifts') >= GIFTS_A_DAY) refuse(Refusal.GIFTS);
        for (const what of [gift, 'gifts']) tries.use(player, what);
        game.actionCounter.report(player, 'gaveGift');
        // A bot gets no mail. It only owes a gift in return, which it sends if the two are still
        // friends when it answers.
        if (friend.isBot) owedGifts(friend).to.push(player.id);
        else sendGift(game, player, friend);
        return { ...ok, roleId: friend.id };
      },

      2013: (player) => ({
        ...ok,
        friends: playersOf(game, circle(player).blocked).map((each) => describe(game, each)),
      }),
    },

    /** Sends applications at the login, because clients don't request them. */
    entered(player) {
      // Only the oldest application is announced; request 2005 returns all of them.
      const [first] = applicantsOf(game, player);
      if (first) player.push(2008, { ...ok, applyId: first.id });
    },

    left: see,
  };
};
