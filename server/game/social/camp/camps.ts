/*
 * Answers the camp requests 1850 to 1859 and keeps clients informed when offices, limits or
 * contribution points change. Offices and prestige are stored and elected in campMembers; the code
 * here checks who may do what, charges and rewards players, and then calls those helpers. A
 * donation feeds two separate scores: prestige, which decides the next election and is then wiped,
 * and contribution points, which unlock gifts and can be spent. An office also counts towards
 * strength, so a change of camp or office has to be followed by a refresh of strength.
 */
import type { Game, ServerFeature } from '#server/Game';
import { NO_CAMP, requireCamp } from '#server/rules/camps';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { CampDB } from '#tables/camp/CampDB';
import { DonationKind } from '#tables/camp/DonateCfg';
import { Office } from '#tables/camp/Office';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { TaskEvent } from '#tables/task/TaskEvent';
import {
  appoint,
  byPrestige,
  describeMember,
  describeMembers,
  elect,
  headOf,
  honour,
  membership,
  membersOf,
  nextElection,
  officeOf,
  renewOffices,
} from './campMembers';

/**
 * Some codes cover several cases: NO_DONATIONS and TOO_LITTLE also answer unknown ids, and
 * NOT_THE_HEAD also rejects an unsuitable target.
 */
const Refusal = {
  NO_SUCH_CAMP: 3022,
  IS_MEMBER: 3023,
  NO_DONATIONS: 3024,
  TOO_LITTLE: 3025,
  CLAIMED: 3026,
  NO_LEADER: 3027,
  NO_WORSHIPS: 3028,
  NOT_THE_HEAD: 3029,
  NO_OFFICE_FREE: 3030,
} as const;
const WORSHIP = 'worship';

/** Camps, which players join once and permanently: members, donations and leaders. */
export const camps = (game: Game): ServerFeature => {
  const { clock, actionCounter, goals, goods, maps, players, strength, tables, tries } = game;
  // From here on the name means this index of the camp tables, not the exported function around
  // it.
  const camps = game.index(CampDB);
  goals.measure(TaskEvent.CAMP, {
    deed: 'joinedCamp',
    // Reads the present camp instead of counting joins, so the value is 1 in a camp and 0 outside.
    reached: ({ role }) => Number(role.camp !== NO_CAMP),
  });
  strength.add((player) => {
    const office = officeOf(game, player);
    return office ? [office] : [];
  });

  // Each kind has its own counter, so coins and diamonds have separate limits. The key must equal
  // the one that answer 1854 uses up.
  const given = (player: Player, kind: number) => tries.used(player, `donation:${kind}`);
  /** Returns all contribution points that the player has ever earned, including those spent in the shop. */
  const contributed = (player: Player) =>
    goods.count(player, Currency.CONTRIBUTION) +
    actionCounter.count(player, 'spent', Currency.CONTRIBUTION);
  const donations = (player: Player) => ({
    donateValue: contributed(player),
    goldDonate: given(player, DonationKind.COINS),
    diamondDonate: given(player, DonationKind.DIAMONDS),
  });

  // Without a camp the answer holds nothing but the code. Camp ids are strings in the role and
  // numbers in messages, hence the conversion.
  const describeCamp = (player: Player) => {
    const { camp } = player.role;
    if (camp === NO_CAMP) return ok;
    return {
      ...ok,
      tribeId: Number(camp),
      selfDTO: describeMember(game, player),
      dtoList: describeMembers(game, camp),
      ...donations(player),
      rewardIds: membership(player).rewards,
    };
  };
  // Sends all members, not just leaders; the sorting puts leaders first. Without a camp the list
  // is empty.
  const describeLeaders = (player: Player) => ({
    ...ok,
    dayWorship: tries.used(player, WORSHIP),
    members: describeMembers(game, player.role.camp),
    time: nextElection(game),
  });
  const tell = (player: Player) => player.push(1850, describeCamp(player));

  /** Sends a player the offices of the camp and the daily limits, which change at midnight. */
  function tellOfDay(player: Player): void {
    if (player.role.camp === NO_CAMP) return;
    tell(player);
    player.push(1857, describeLeaders(player));
  }
  // Renewing twice on one day does no harm, because renewOffices returns early once the day is
  // recorded.
  clock.daily('00:00', () => renewOffices(game));
  tries.listen(tellOfDay);
  goods.listen((player, ids) => {
    // Donations, purchases and commands all change these points, and the camp message contains
    // their total.
    if (ids.has(Currency.CONTRIBUTION)) player.after(() => tell(player));
  });

  // Claimed rewards are deliberately absent from the reset: they stay claimed after a change of
  // camp. The camp is set before the refresh, which looks up the office through it.
  function join(player: Player, camp: string): void {
    player.role.camp = camp;
    Object.assign(membership(player), { office: Office.MEMBER, prestige: 0, worshipped: 0 });
    strength.refresh(player);
    actionCounter.report(player, 'joinedCamp', camp);
    maps.tellOthers(player, 1852, { roleId: player.id, tribeId: Number(camp) });
  }

  /** Returns the camp with the fewest players, or the weakest of several. */
  function recommend(): string {
    const measured = Object.keys(tables.TribeType).map((camp) => {
      const members = membersOf(game, camp);
      const persons = members.filter(({ isBot }) => !isBot).length;
      const power = members.reduce((sum, member) => sum + strength.powerOf(member), 0);
      return { camp, persons, power };
    });
    // Bots count for power but not as persons. With persons 1, 0, 0 and power 300, 500, 400, the
    // third camp wins: it ties for fewest persons and is the weaker of the two.
    measured.sort((one, other) => one.persons - other.persons || one.power - other.power);
    return measured[0]!.camp;
  }

  // Accepts undefined, so the result of a lookup by id can be passed directly. Lower numbers are
  // higher offices.
  const isLeaderOf = (camp: string, player: Player | undefined): player is Player =>
    player?.role.camp === camp && membership(player).office <= Office.THIRD;

  return {
    answers: {
      1850: describeCamp,

      1851: (player, { tribeId }) => {
        const refused = { tribeId };
        if (!tables.TribeType[tribeId]) refuse(Refusal.NO_SUCH_CAMP, refused);
        // No request lets a player leave, which makes the choice permanent; only the camp command
        // gets past this.
        if (player.role.camp !== NO_CAMP) refuse(Refusal.IS_MEMBER, refused);
        join(player, String(tribeId));
        return { ...ok, tribeId };
      },

      1853: () => ({
        ...ok,
        tribeId: Number(recommend()),
        masterList: Object.keys(tables.TribeType).map((key) => ({
          key,
          value: headOf(game, key)?.role.name ?? '',
        })),
      }),

      1854: (player, { type }) => {
        requireCamp(player);
        const row = camps.getDonateInfo(type);
        const count = given(player, type);
        if (!row || count >= row.limit) refuse(Refusal.NO_DONATIONS);
        // The price depends on the position in the day: after two donations, the third price is
        // due. Taking comes first, so a player who cannot pay uses up no try and earns nothing.
        goods.take(player, [row.getPrice(count + 1)]);
        tries.use(player, `donation:${type}`);
        actionCounter.report(player, 'donated', type);
        honour(player, row.fame);
        goods.give(player, [[Currency.CONTRIBUTION, row.contribution]]);
        return { ...ok, ...donations(player) };
      },

      1855: (player, { rewardId }) => {
        requireCamp(player);
        const { rewards } = membership(player);
        const row = camps.getDonateReward(rewardId);
        // The price is a threshold on points ever earned, and nothing is deducted.
        if (!row || contributed(player) < row.price) refuse(Refusal.TOO_LITTLE);
        if (rewards.includes(rewardId)) refuse(Refusal.CLAIMED);
        // This is the stored array itself, so the push records the claim.
        rewards.push(rewardId);
        goods.give(player, itemsOf(row.rewards, ';'));
        return { ...ok, rewardIds: rewards };
      },

      1856: (player) => {
        requireCamp(player);
        // Sorts again because describeMembers puts offices first, while this ranking ignores them.
        const members = describeMembers(game, player.role.camp).sort(byPrestige);
        return { ...ok, members: members.map((each, index) => ({ ...each, rank: index + 1 })) };
      },

      1857: describeLeaders,

      1858: (player, { targerId }) => {
        requireCamp(player);
        const leader = players.get(targerId);
        if (!isLeaderOf(player.role.camp, leader)) refuse(Refusal.NO_LEADER);
        if (tries.used(player, WORSHIP) >= camps.maxWorship) refuse(Refusal.NO_WORSHIPS);
        tries.use(player, WORSHIP);
        // Only worship by players is stored; describeMember adds the share of bots, and runs
        // afterwards so that the answer includes this one.
        membership(leader).worshipped++;
        goods.give(player, itemsOf(camps.worshipReward, '|'));
        const targerDto = describeMember(game, leader);
        return { ...ok, dayWorship: tries.used(player, WORSHIP), targerDto };
      },

      1859: (player, { targerId, isAppointment }) => {
        requireCamp(player);
        const { camp } = player.role;
        const member = players.get(targerId);
        if (headOf(game, camp) !== player) refuse(Refusal.NOT_THE_HEAD);
        // Rejects unknown ids, members of other camps, and the three leaders, including the head
        // itself.
        if (member?.role.camp !== camp || isLeaderOf(camp, member)) refuse(Refusal.NOT_THE_HEAD);
        const deacons = membersOf(game, camp).filter(
          (each) => membership(each).office === Office.DEACON,
        );
        const { limit } = camps.getJob(Office.DEACON)!;
        // Dismissals and repeated appointments need no free place, so they pass even when the
        // limit is reached.
        const isNew = isAppointment && !deacons.includes(member);
        if (isNew && deacons.length >= limit) refuse(Refusal.NO_OFFICE_FREE);
        const position = isAppointment ? Office.DEACON : Office.MEMBER;
        appoint(game, member, position);
        tell(member);
        return { ...ok, targerId, position };
      },
    },

    // Offices are also updated here, because the server may have been off at midnight.
    entered: () => renewOffices(game),

    commands: {
      camp: {
        help: 'Join a camp, or leave it with 0: @ camp 2',
        run(player, id = '') {
          if (id !== NO_CAMP && !tables.TribeType[id]) return `没有这个宗门: ${id}`;
          join(player, id);
          player.push(1851, { ...ok, tribeId: Number(id) });
        },
      },

      contribution: {
        help: 'Give contribution points of the camp: @ contribution 5000',
        run(player, count = '') {
          goods.give(player, [
            [Currency.CONTRIBUTION, Math.max(0, Math.trunc(Number(count)) || 0)],
          ]);
        },
      },

      head: {
        help: 'Make the player the head of its camp',
        run(player) {
          const { camp } = player.role;
          if (camp === NO_CAMP) return '还没有宗门: @ camp 1';
          const before = headOf(game, camp);
          // The former head steps down first, since headOf returns the first match and expects a
          // single head.
          if (before) appoint(game, before, Office.MEMBER);
          appoint(game, player, Office.HEAD);
          tellOfDay(player);
        },
      },

      elect: {
        help: 'Elect the leaders of all camps now',
        run() {
          elect(game);
          players.online.forEach(tellOfDay);
        },
      },
    },
  };
};

/** Parses a list of items: "10008:1;10009:2" */
const itemsOf = (text: string, separator: string): ItemCount[] =>
  text.split(separator).map((entry) => {
    // An entry without a colon would get NaN as its count.
    const [id = '', count] = entry.split(':');
    return [id, Number(count)];
  });
