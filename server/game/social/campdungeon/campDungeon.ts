/*
 * Lets camp members attack the current boss of their weekly dungeon, each on an instance of its
 * own. CampAbyss holds the shared hit points; a running attempt collects its damage in the fights
 * map and hands it over in settle, the one place where attempts are used up and damage is
 * rewarded. Claims are kept per player and week. What is unclaimed when CampAbyss notices a new
 * week is mailed by mailShares.
 */
import type { Game, ServerFeature } from '#server/Game';
import { givePrize } from '#server/game/pve/givePrize';
import { MINUTE, weekOf } from '#server/rules/Clock';
import { NO_CAMP, requireCamp } from '#server/rules/camps';
import { sumUp } from '#server/rules/Goods';
import type { Instance } from '#server/rules/Instance';
import type { Player } from '#server/rules/Player';
import { rankPlayers } from '#server/rules/ranking';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { CampDB } from '#tables/camp/CampDB';
import type { DungeonsCfg } from '#tables/camp/DungeonsCfg';
import { MapType } from '#tables/map/MapType';
import { membersOf, tellCamp } from '../camp/campMembers';
import { sendMail } from '../mail/mail';
import { type AbyssBoss, CampAbyss } from './CampAbyss';

const Refusal = {
  CLOSED: 3031,
  NO_TRIES: 3032,
  NOT_REACHED: 3034,
  ALIVE: 3035,
  CLAIMED: 3036,
  DEAD: 3041,
} as const;
const TRY = 'campDungeon';
/** Extra time before the server ends a fight, because the client's own countdown starts later than the server's. */
const GRACE_MS = 20_000;
const SUNDAY = 0;
const MOST_RANKS = 50;

/** Ids of the bosses whose reward the player has claimed this week. */
const shares = roleRecord('campDungeon', () => ({ week: 0, claimed: [] as number[] }));

interface Try {
  instance: Instance;
  row: DungeonsCfg;
  harm: number;
}

/** Weekly dungeon of a camp, with bosses that its members fight one after the other, each on a map of its own. */
export const campDungeon = (game: Game): ServerFeature => {
  const { clock, goods, maps, tables, tries } = game;
  // Both callbacks are function declarations further down and thus already exist here.
  const abyss = new CampAbyss(game, tellOfKill, mailShares);
  const { triesInDungeon, dungeonMs } = game.index(CampDB);
  const fights = new Map<Player, Try>();

  const claimedBy = (player: Player): number[] => {
    const record = shares(player);
    // A record of another week is emptied on first use. The returned array is the record's own, so
    // a claim pushed to it is kept.
    const week = weekOf(clock.now);
    if (record.week !== week) Object.assign(record, { week, claimed: [] });
    return record.claimed;
  };
  const describeBoss = (player: Player, id: number) => {
    // Bosses that the camp has not reached are shown with full hit points, 100 of 100.
    const { hp: curHp, maxHp } = abyss.find(player.role.camp, id) ?? { hp: 100, maxHp: 100 };
    return { id, curHp, maxHp, state: Number(claimedBy(player).includes(id)) };
  };
  const describe = (player: Player) => {
    const { camp } = player.role;
    if (camp === NO_CAMP) return ok;
    return {
      ...ok,
      bossID: abyss.currentBoss(camp).id,
      boss: abyss.rows.map(({ id }) => describeBoss(player, id)),
      count: tries.used(player, TRY),
    };
  };
  // A player without a camp has no dungeon to describe and gets no message.
  const tell = (player: Player) => {
    if (player.role.camp !== NO_CAMP) player.push(1860, describe(player));
  };
  tries.listen(tell);

  function tellOfKill(camp: string, id: number): void {
    tellCamp(game, camp, 1861, { ...ok, id, bossID: abyss.currentBoss(camp).id });
  }

  // ---- fights with a boss

  function begin(player: Player, row: DungeonsCfg, boss: AbyssBoss): void {
    const fight: Try = {
      row,
      harm: 0,
      instance: maps.open(row.mapId, {
        timeLimit: dungeonMs + GRACE_MS,
        // Timeout, death and leaving all end in settle, as do the messages 1864 and 1866;
        // whichever comes first counts.
        timeOut: () => settle(player),
        // Counts damage to the boss alone. The beast is assigned below, before the player enters
        // and can hit anything.
        harmed: (_, __, target, value) => {
          if (target.id === beast!.id) fight.harm += value;
        },
        died: () => settle(player),
        left: () => settle(player),
      }),
    };
    const [beast] = fight.instance.addMonsters(row.bossId, boss);
    // Registered before the player enters, since settle ignores a player without an entry.
    fights.set(player, fight);
    fight.instance.enter(player);
  }

  /** Applies the damage of a fight and rewards it, once. A fight without damage does not use up the attempt. */
  function settle(player: Player): void {
    const fight = fights.get(player);
    if (!fight) return;
    const { row, harm, instance } = fight;
    // Removed before anything else happens, so that a further call, such as from leaving the map,
    // returns above and pays nothing twice.
    fights.delete(player);
    instance.end();
    const share = harm / (abyss.find(player.role.camp, row.id)?.maxHp ?? 1);
    // Used before the result is sent, so that its count includes this attempt.
    if (harm > 0) tries.use(player, TRY);
    // On a kill this also opens the next boss and informs the camp. If another member killed the
    // boss in the meantime, it returns false, and this player still gets the reward for damage
    // below.
    const killed = abyss.applyDamage(player, row.id, harm);
    // Takes the last step whose lower bound the share reaches, so the table has to be in ascending
    // order. With bounds 0, 0.1 and 0.5, damage of 25 to a boss of 100 is a share of 0.25 and gets
    // the step of 0.1.
    const prize =
      harm > 0 ? (row.damageRewards.findLast(([from]) => from <= share)?.[1] ?? []) : [];
    const itemDTO = givePrize(game, player, row.name, prize);
    player.push(1864, {
      result: harm > 0,
      boss: describeBoss(player, row.id),
      itemDTO,
      count: tries.used(player, TRY),
    });
    // The reward for the kill goes just to the player whose damage brought the boss to 0.
    if (!killed) return;
    const spoils = givePrize(game, player, row.name, row.KillRewards);
    if (spoils.length > 0) player.push(1867, { ...ok, itemDTO: spoils, bossID: row.id });
  }

  // ---- unclaimed rewards at the end of a week

  /** Mails the rewards that members have not claimed. */
  function mailShares(week: number, camp: string, fallen: readonly number[]): void {
    for (const player of membersOf(game, camp)) {
      // Reads the record directly, because claimedBy would empty it for the new week and lose the
      // claims that matter here.
      const { week: lastWeek, claimed } = shares(player);
      // A record of another week means that nothing was claimed in the one that ended. With bosses
      // 1, 2 and 3 fallen and 2 claimed, two rewards are left.
      const left = fallen.filter((id) => lastWeek !== week || !claimed.includes(id));
      if (player.isBot || left.length === 0) continue;
      sendMail(game, player, {
        title: '黑暗深渊奖励',
        content: `上周宗门击败的首领中，您还有${left.length}份奖励未领取，请查收。`,
        goods: [...sumUp(left.flatMap((id) => tables.Dungeons[id]!.itemOrder))],
      });
    }
  }

  const isLastMinute = () => weekOf(clock.now + MINUTE) !== weekOf(clock.now);
  // Settles running fights while the old week still lasts, so their damage reaches its bosses. New
  // fights are refused from then on by isLastMinute.
  clock.daily('23:59', () => {
    if (new Date(clock.now).getDay() !== SUNDAY) return;
    // Goes through a copy of the keys, since settle removes entries from the map.
    for (const player of [...fights.keys()]) settle(player);
  });

  return {
    answers: {
      1860: describe,

      1862: (player, { id }) => {
        requireCamp(player);
        const { harms = {}, killer = '' } = abyss.find(player.role.camp, id) ?? {};
        const order = rankPlayers(game, (member) => harms[member.id] ?? 0);
        // Searched in the complete order, so a player below the last place shown still learns the
        // own rank.
        const rank = order.find(({ guid }) => guid === player.id)?.rank ?? 0;
        const bossRank = order.slice(0, MOST_RANKS);
        return { ...ok, id, killer, bossRank, rank };
      },

      1863: (player, { id }) => {
        maps.requireField(player);
        requireCamp(player);
        const boss = abyss.currentBoss(player.role.camp);
        const row = tables.Dungeons[id];
        if (isLastMinute()) refuse(Refusal.CLOSED);
        if (!row || id > boss.id) refuse(Refusal.NOT_REACHED);
        // Earlier bosses are dead, as the next one opens on a kill. The current one has 0 hit
        // points just when the last boss has fallen and none follows.
        if (id < boss.id || boss.hp === 0) refuse(Refusal.DEAD);
        if (tries.used(player, TRY) >= triesInDungeon) refuse(Refusal.NO_TRIES);
        begin(player, row, boss);
        return { ...ok, fubenId: id };
      },

      1864: settle,

      1865: (player, { id }) => {
        requireCamp(player);
        const row = tables.Dungeons[id];
        // A boss that was not reached gives undefined, which differs from 0 and is refused like a
        // living one.
        if (!row || abyss.find(player.role.camp, id)?.hp !== 0) refuse(Refusal.ALIVE);
        if (claimedBy(player).includes(id)) refuse(Refusal.CLAIMED);
        claimedBy(player).push(id);
        goods.give(player, row.itemOrder);
        return { ...ok, boss: describeBoss(player, id) };
      },

      1866: (player) => {
        // Settles while the fight is still registered, then takes the player off the map.
        settle(player);
        maps.leaveInstance(player, MapType.CAMP_DUNGEON);
        return { ...ok, bossID: abyss.currentBoss(player.role.camp).id };
      },
    },

    commands: {
      abyss: {
        help: "Open a boss of the camp's dungeon, or the next one: @ abyss 4",
        run(player, id = '') {
          const { camp } = player.role;
          if (camp === NO_CAMP) return '还没有宗门: @ camp 1';
          const { length } = abyss.rows;
          // Without a usable number the boss after the current one is opened: from 3 it goes to 4.
          // Numbers beyond the last boss are cut to it.
          abyss.skipTo(camp, Math.min(length, Number(id) || abyss.currentBoss(camp).id + 1));
          membersOf(game, camp).forEach(tell);
        },
      },
    },
  };
};
