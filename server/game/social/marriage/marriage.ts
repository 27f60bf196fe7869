/*
 * Brings singles together on a wall of wishes, and marries and divorces them. A paid proposal, a
 * bot on the minute timer and the developer command all end in wed, which takes the couple's
 * wishes down, links the two through startMarriage and sends the changed wall to the others.
 * Divorce removes the link from both roles but leaves their home records alone, so the progress is
 * there for a later marriage. While the link exists, a strength source registered here turns that
 * progress into bonuses.
 */
import type { MarriageSeekingDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { MINUTE } from '#server/rules/Clock';
import { nearestInLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { toLine } from '#server/rules/toLine';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { gainsOfCouple } from '#tables/marriage/gainsOfCouple';
import { MarriageDB } from '#tables/marriage/MarriageDB';
import { RoleDB } from '#tables/role/RoleDB';
import { NoticeId } from '#tables/texts/NoticeId';
import { announce } from '../chat/notices';
import { wishes as phrases } from '../chat/words';
import { isOnline } from '../friends/friends';
import { sendMail } from '../mail/mail';
import { doneBy, home, requireSpouse, spouseOf, startMarriage } from './couples';
import { describeTasks } from './coupleTasks';

const Refusal = { MARRIED: 4401, OTHER_MARRIED: 4402, ONESELF: 4403, NO_WISH: 4405, RING: 4406 };

/** Maximum length of a wish, which is that of the client's input field. */
const MAX_LENGTH = 24;
/** Number of bots of each gender whose wish for marriage is on the wall. */
const SEEKING = 6;
/** Time after which a bot accepts a player's wish. */
const ACCEPT_MS = 10 * MINUTE;

/** Wall with the wishes of singles who would like to marry. A wish counts as consent. */
const wall = worldRecord('marriageWall', () => ({
  wishes: [] as { id: number; context: string; time: number }[],
}));

export const marriage = (game: Game): ServerFeature => {
  const { players, goods, strength, clock, tables } = game;
  const terms = tables.Marry[1]!;

  // Bots gain nothing from a marriage, because the strength of bots depends only on their level.
  strength.add((player) => {
    // The home record outlives a divorce, so the bonuses have to depend on the spouse and not on
    // the record.
    if (player.isBot || !spouseOf(game, player)) return [];
    const { intimacy, house, skills } = home(player);
    const life = { intimacy: tables.Intimacy[intimacy.level], houseLevel: house.level, skills };
    const gains = Object.entries(gainsOfCouple(game.index(RoleDB), game.index(MarriageDB), life));
    return [Object.fromEntries(gains.map(([name, value]) => [name, Math.round(value!)]))];
  });

  // ---- wall with wishes

  const wishOf = ({ id }: Player) => wall(game).wishes.find((wish) => wish.id === id);
  const takeDown = (...couple: readonly Player[]) => {
    const record = wall(game);
    // Assigns a new list instead of changing the old one: the timer below may be walking through
    // the old list when a wedding takes wishes down, and would otherwise skip entries.
    record.wishes = record.wishes.filter(({ id }) => !couple.some((each) => each.id === id));
  };
  const hangUp = ({ id }: Player, context: string) =>
    wall(game).wishes.push({ id, context, time: clock.now });

  const isOnWall = (phrase: string) => wall(game).wishes.some(({ context }) => context === phrase);

  const suits = (one: Player, other: Player) => one.role.gender !== other.role.gender;
  const freeNeighbours = () =>
    players.bots
      .filter(({ role }) => !role.dto)
      .sort((one, other) => other.role.level - one.role.level);

  /** Adds wishes for marriage of the strongest unmarried bots to the wall. */
  const fillWall = () => {
    for (const gender of [0, 1]) {
      const singles = freeNeighbours().filter(({ role }) => role.gender === gender);
      // With 4 wishes of a gender on the wall, 2 are missing, and the two silent bots of the
      // highest level fill in. Math.max matters below because slice would count a negative end
      // from the back of the list.
      const missing = SEEKING - singles.filter(wishOf).length;
      const silent = singles.filter((each) => !wishOf(each));
      for (const each of silent.slice(0, Math.max(0, missing))) {
        // Each wish is on the wall before the next phrase is picked, so a bot repeats a phrase
        // only when all of them are in use.
        hangUp(each, phrases.find((phrase) => !isOnWall(phrase)) ?? phrases[0]);
      }
    }
  };

  const describe = (player: Player): MarriageSeekingDTO => {
    const { id, name, level, vipLevel, gender: sex } = player.role;
    // Requires a wish on the wall; both callers have just found one or hung one up.
    const { context } = wishOf(player)!;
    const zhanli = strength.powerOf(player);
    return { id, name, level, serverId: 1, zhanli, vipLevel, sex, context };
  };

  /** Returns the wishes that a player sees: its own one and those of the other gender. */
  const describeWall = (player: Player) => {
    fillWall();
    const seeking = wall(game).wishes.flatMap(({ id }) => players.get(id) ?? []);
    const shown = seeking.filter((each) => each === player || suits(each, player));
    return { dto: shown.map(describe) };
  };

  /**
   * Sends the changed wall to all online players except those who have changed it. Their clients request it themselves.
   */
  const sendWall = (...changedBy: readonly Player[]) => {
    for (const player of players.online) {
      // The wall is built anew for each player, since what it shows depends on the player's
      // gender.
      if (!changedBy.includes(player)) player.push(2571, describeWall(player));
    }
  };

  // ---- wedding and divorce

  const writeTo = (player: Player, title: string, content: string) => {
    if (!player.session && !player.isBot) sendMail(game, player, { title, content });
  };

  const wed = (suitor: Player, other: Player) => {
    // Has to precede sendWall, or the others would still see both wishes. startMarriage comes
    // before the messages because it sets the role.dto that they read.
    takeDown(suitor, other);
    startMarriage(game, suitor, other);
    sendWall(suitor, other);
    other.push(2573, { ...doneBy(suitor), dto: other.role.dto! });
    for (const each of [suitor, other]) {
      each.after(() => each.push(2576, describeTasks(game, each)));
    }
    const { name } = suitor.role;
    writeTo(other, '喜结仙缘', `${name}看到了您的征婚，与您结为仙侣。愿二位白首同心！`);
    announce(game, NoticeId.WEDDING, name, other.role.name);
  };

  const part = (player: Player) => {
    // Looked up before the loop, because the spouse is found through the role.dto that the loop
    // deletes.
    const spouse = requireSpouse(game, player);
    for (const each of [player, spouse]) {
      delete each.role.dto;
      each.after(() => strength.refresh(each));
    }
    spouse.push(2574, doneBy(player));
    writeTo(
      spouse,
      '仙缘已尽',
      `${player.role.name}与您解除了仙缘。亲密度和洞府的等级会为您保留。`,
    );
  };

  /** Returns a bot near the player's level to accept the player's wish. */
  const findSpouse = (player: Player): Player | undefined => {
    const suitors = freeNeighbours().filter((each) => suits(each, player));
    // The sort is stable, so among bots that nearestInLevel rates as equal, the one of the higher
    // level comes first.
    return suitors.sort(nearestInLevel(player.role.level))[0];
  };
  clock.every(MINUTE, () => {
    for (const { id, time } of wall(game).wishes) {
      const player = players.get(id);
      // Checked once a minute, so a wish is usually accepted at an age between 10 and 11 minutes.
      // If its author is offline or no bot suits, it stays for a later round.
      if (!player || player.isBot || clock.now - time < ACCEPT_MS) continue;
      const suitor = isOnline(game, player) && findSpouse(player);
      // The bot is the suitor but pays nothing: the price is taken only in the answer to 2573.
      if (suitor) wed(suitor, player);
    }
  });

  return {
    answers: {
      2571: describeWall,

      2572: (player, { context }) => {
        if (player.role.dto) refuse(Refusal.MARRIED);
        // Removes an earlier wish, so a player has at most one, and the wait for a bot starts
        // anew.
        takeDown(player);
        hangUp(player, toLine(context).slice(0, MAX_LENGTH));
        sendWall(player);
        return { ...ok, dto: describe(player) };
      },

      2573: (player, { targetId }) => {
        const other = players.get(targetId);
        if (other === player) refuse(Refusal.ONESELF);
        if (player.role.dto) refuse(Refusal.MARRIED);
        if (other?.role.dto) refuse(Refusal.OTHER_MARRIED);
        if (!other || !wishOf(other) || !suits(player, other)) return refuse(Refusal.NO_WISH);
        // Checks the ring alone first, to refuse with a code of its own. The take below covers
        // ring and diamonds together, so the ring is not lost when diamonds are missing.
        goods.demand(player, terms.expend1, Refusal.RING);
        const price: ItemCount[] = [...terms.expend1, [Currency.DIAMOND, terms.expend2]];
        goods.take(player, price);
        wed(player, other);
        return { ...ok, dto: player.role.dto! };
      },

      2574: (player) => {
        // Comes before the payment, so that a single is refused without being charged.
        requireSpouse(game, player);
        goods.take(player, [[Currency.DIAMOND, terms.divorce]]);
        part(player);
        return ok;
      },
    },

    commands: {
      marry: {
        help: 'Marry the player to a bot',
        run(player) {
          if (player.role.dto) return '已经结婚';
          const suitor = findSpouse(player);
          if (!suitor) return '没有单身的邻居';
          wed(suitor, player);
        },
      },

      divorced: {
        help: "Let the player's spouse end the marriage",
        run(player) {
          const spouse = spouseOf(game, player);
          if (!spouse) return '暂未结婚';
          // The spouse is the one who acts here, so the player receives message 2574 as the one
          // left behind.
          part(spouse);
        },
      },
    },

    rich(player) {
      const suitor = !player.role.dto && findSpouse(player);
      if (suitor) wed(suitor, player);
    },
  };
};
