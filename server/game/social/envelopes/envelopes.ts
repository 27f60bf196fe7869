/*
 * Lets players and bots send diamonds in envelopes that others open for a random share. `send`
 * stores an envelope in the world record and pushes it to those who may see it; `take` moves a
 * share to a player, for the request 2552 as well as for bots. Timers let bots take shares each
 * second, and each minute return what is left of old envelopes and send a bot's envelope when one
 * is due. Limits and payment are checked in the answers, so `send` and `take` rely on their
 * callers for them.
 */
import type {
  HongBaoDTO,
  HongBaoEntryDTO,
  HongBaoInfoDTO,
} from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { taskOf } from '#server/game/pve/tasks/tasks';
import { DAY, MINUTE } from '#server/rules/Clock';
import { requireCamp } from '#server/rules/camps';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { toLine } from '#server/rules/toLine';
import { Currency } from '#tables/items/Currency';
import { EnvelopeState, EnvelopeType } from '#tables/shop/envelopes';
import { RedEnvelopeDB } from '#tables/shop/RedEnvelopeDB';
import { isOnline } from '../friends/friends';
import { sendMail } from '../mail/mail';
import { drawShares } from './drawShares';

const Refusal = { NO_CHOICE: 1012, CAP: 1034, SENT: 1035, OTHER_CAMP: 1036, GONE: 4283 } as const;
const SENT = 'envelopes';
/**
 * Counts diamonds received during the day, while `SENT` counts envelopes.
 */
const TAKEN = 'envelopeDiamonds';
/** Maximum length of a message, which is that of the client's input field. */
const MAX_LENGTH = 24;

/**
 * Times at which bots take shares, in milliseconds after sending. Players have a minute before the last ones are gone.
 */
const Taking = { FROM: 10_000, UNTIL: MINUTE + 10_000, EVERY: 1000 } as const;
/** Main task from which players see envelopes. A bot sends them the first one soon after that task. */
const FIRST_TASK = 90;
const FIRST_MS = 3 * MINUTE;
const BETWEEN_MS = 40 * MINUTE;
/**
 * With these numbers, a share is 10 on average and at most 20.
 */
const GIFT = { money: 100, count: 10 } as const;
const wishes = [
  '恭喜发财，大吉大利',
  '见者有份，手快有手慢无',
  '今日心情好，请诸位喝茶',
  '祝各位早日飞升',
];

interface Envelope {
  id: number;
  type: number;
  sender: number;
  /**
   * Camp of the sender at the time of sending. A later change of camp does not move the envelope.
   */
  camp: string;
  desc: string;
  /**
   * Full amount as sent. It equals the unclaimed shares plus what the takers got.
   */
  money: number;
  sentAt: number;
  /** Diamonds in each unclaimed share. */
  shares: number[];
  /**
   * Goes to clients as it is, and also tells who may not take again.
   */
  takers: HongBaoEntryDTO[];
}

const record = worldRecord('envelopes', () => ({
  /** All envelopes, the newest first. */
  envelopes: [] as Envelope[],
  lastId: 0,
  /** Time when a bot sends the next envelope. */
  next: 0,
}));

/** Red envelopes, in which players share diamonds with others. */
export const envelopes = (game: Game): ServerFeature => {
  const { players, goods, tries, clock, actionCounter, tables } = game;
  const choices = game.index(RedEnvelopeDB);

  const isFor = (player: Player, { type, camp }: Envelope): boolean =>
    type === EnvelopeType.WORLD || player.role.camp === camp;
  const hears = (player: Player): boolean => taskOf(player) >= FIRST_TASK;
  const hasTaken = ({ id }: Player, { takers }: Envelope): boolean =>
    takers.some(({ roleId }) => roleId === id);

  // Being empty goes before having taken: whoever got the last share sees the envelope as empty.
  const stateFor = (player: Player, envelope: Envelope): number => {
    if (envelope.shares.length === 0) return EnvelopeState.EMPTY;
    return hasTaken(player, envelope) ? EnvelopeState.TAKEN : EnvelopeState.OPEN;
  };

  // Diamonds that a player may receive a day: a part for the VIP level and a part for the role's
  // level, which is 0 if the table has no limit for it.
  const capOf = ({ role }: Player): number =>
    tables.VIP[role.vipLevel]!.redEnvelopeMax + (choices.findLimitData(role.level)?.total ?? 0);

  // ---- data of the envelopes for clients

  const describe = (player: Player, envelope: Envelope): HongBaoDTO => {
    const { id, type, desc, camp } = envelope;
    // Read from the sender's role each time, so a new name or level also shows on older envelopes.
    const {
      id: roleId,
      name: roleName,
      gender: sex,
      vipLevel,
      level,
    } = players.get(envelope.sender)!.role;
    const state = stateFor(player, envelope);
    return { id, type, desc, roleId, roleName, sex, vipLevel, level, tribeId: Number(camp), state };
  };

  const describeInside = (player: Player, envelope: Envelope): HongBaoInfoDTO => {
    const { id, money, takers, shares } = envelope;
    // Taken and unclaimed shares together always give the original number: 1 taken and 4 left are
    // 5 in total.
    const count = takers.length;
    const state = stateFor(player, envelope);
    return { id, money, count, total: count + shares.length, state, dto: takers };
  };

  const listFor = (player: Player) => ({
    sendCount: tries.used(player, SENT),
    total: tries.used(player, TAKEN),
    dto: hears(player)
      ? record(game)
          .envelopes.filter((each) => isFor(player, each))
          .map((each) => describe(player, each))
      : [],
  });
  tries.listen((player) => player.push(2551, listFor(player)));

  // ---- sending envelopes and taking shares

  function send(sender: Player, type: number, money: number, count: number, desc: string) {
    const all = record(game);
    const envelope: Envelope = {
      id: ++all.lastId,
      type,
      sender: sender.id,
      camp: sender.role.camp,
      desc,
      money,
      sentAt: clock.now,
      shares: drawShares(money, count, game.random),
      takers: [],
    };
    // Keeps the newest first, the order in which clients get the list.
    all.envelopes.unshift(envelope);
    // The effect follows from the amount's position in the table, not from the request. An amount
    // that is not listed gets 0.
    const efType = choices.efData[choices.costData.indexOf(money)] ?? 0;
    // Described anew for each receiver, because the state depends on who looks.
    const replyTo = (player: Player) => ({ ...ok, dto: describe(player, envelope), efType });
    for (const each of players.online) {
      // The sender is left out, since the return value already answers the request.
      if (each !== sender && hears(each) && isFor(each, envelope)) each.push(2553, replyTo(each));
    }
    return replyTo(sender);
  }

  function take(player: Player, envelope: Envelope): void {
    // Needs at least one unclaimed share, which both callers check first. Shares were drawn when
    // the envelope was sent, so the order of opening decides who gets which.
    const money = envelope.shares.pop()!;
    envelope.takers.push({ roleId: player.id, roleName: player.role.name, money });
    tries.use(player, TAKEN, money);
    goods.give(player, [[Currency.DIAMOND, money]]);
  }

  // ---- bots that take shares and send envelopes

  const neighboursFor = (envelope: Envelope): Player[] =>
    players.bots.filter(
      (each) => isOnline(game, each) && isFor(each, envelope) && !hasTaken(each, envelope),
    );

  const takeOn = (envelope: Envelope) => {
    const { sentAt, takers, shares } = envelope;
    // Grows from 0 at ten seconds to 1 at seventy. For 10 shares, 40 seconds after sending, it is
    // 0.5, so 5 should be gone.
    const share = (clock.now - sentAt - Taking.FROM) / (Taking.UNTIL - Taking.FROM);
    const due = Math.ceil(share * (takers.length + shares.length));
    // Shares taken by players count as well, so bots take just what is missing from the plan.
    // Before ten seconds, `due` is not above 0 and nothing happens.
    if (shares.length === 0 || takers.length >= due) return;
    const taker = game.pick(neighboursFor(envelope));
    // One share a call, so bots that are behind catch up at one share a second.
    if (taker) take(taker, envelope);
  };
  clock.every(Taking.EVERY, () => record(game).envelopes.forEach(takeOn));

  const giveAway = (type: number = EnvelopeType.WORLD, camp?: string) => {
    const givers = players.bots.filter(
      (each) => isOnline(game, each) && (!camp || each.role.camp === camp),
    );
    const giver = game.pick(givers);
    // Bots call `send` directly, so they pay nothing and no daily limit applies. The id picks the
    // wish, so a bot repeats the same one: with four wishes, id 6 takes index 2.
    if (giver) send(giver, type, GIFT.money, GIFT.count, wishes[giver.id % wishes.length]!);
  };

  actionCounter.listen('reachedTask', (player, task) => {
    const all = record(game);
    if (player.isBot || Number(task) !== FIRST_TASK) return;
    // Brings the next envelope forward but never delays it: one due in 30 minutes comes in 3, and
    // one due in 2 stays. A `next` of 0 means that none is planned yet.
    all.next = Math.min(all.next || Number.POSITIVE_INFINITY, clock.now + FIRST_MS);
  });

  // ---- expiry of envelopes

  /** Returns unclaimed shares to the sender after a day. */
  const giveBack = ({ sender, shares }: Envelope) => {
    const player = players.get(sender);
    const rest = shares.reduce((sum, share) => sum + share, 0);
    // Bots did not pay for their envelopes, so they get nothing back, and an empty envelope causes
    // no mail.
    if (!player || player.isBot || rest === 0) return;
    sendMail(game, player, {
      title: '红包退还',
      content: '您的红包一日内未被领完，余下的元宝退还给您。',
      goods: [[Currency.DIAMOND, rest]],
    });
  };

  clock.every(MINUTE, () => {
    const all = record(game);
    const isOld = ({ sentAt }: Envelope) => clock.now - sentAt >= DAY;
    const old = all.envelopes.filter(isOld);
    // Removes old envelopes from the record before their rest is mailed, so no share can be both
    // returned and taken.
    all.envelopes = all.envelopes.filter((each) => !isOld(each));
    old.forEach(giveBack);
    // An overdue envelope waits until a player who can see envelopes is online.
    if (clock.now < all.next || !players.online.some(hears)) return;
    // Set before sending, so if no bot is online, the next attempt also comes 40 minutes later.
    all.next = clock.now + BETWEEN_MS;
    giveAway();
  });

  return {
    answers: {
      2551: listFor,

      2552: (player, { id }) => {
        const envelope = record(game).envelopes.find((each) => each.id === id);
        if (!envelope) return refuse(Refusal.GONE);
        if (!isFor(player, envelope)) refuse(Refusal.OTHER_CAMP);
        // An envelope that is empty or already taken from is not refused. The player just sees its
        // contents.
        if (stateFor(player, envelope) === EnvelopeState.OPEN) {
          // Looks at the sum before this share, whose size is not known to the player. With a
          // limit of 100 and 95 received, a share of 10 is still paid.
          if (tries.used(player, TAKEN) >= capOf(player)) refuse(Refusal.CAP);
          take(player, envelope);
        }
        return { ...ok, dto: describeInside(player, envelope) };
      },

      2553: (player, { type, money, count, context }) => {
        const isOffered =
          Object.values<number>(EnvelopeType).includes(type) &&
          choices.costData.includes(money) &&
          choices.numData.includes(count);
        // Each share is at least 1, so the amount must cover the count. `drawShares` relies on
        // this.
        if (!isOffered || money < count || context.length > MAX_LENGTH) refuse(Refusal.NO_CHOICE);
        if (type === EnvelopeType.CAMP) requireCamp(player);
        const most = tables.VIP[player.role.vipLevel]!.redEnvelopeNum;
        if (tries.used(player, SENT) >= most) refuse(Refusal.SENT);
        // Payment comes after all checks and before the count, so a refusal neither costs diamonds
        // nor uses up one of the day's envelopes.
        goods.take(player, [[Currency.DIAMOND, money]]);
        tries.use(player, SENT);
        return send(player, type, money, count, toLine(context));
      },
    },

    commands: {
      envelope: {
        help: "Let a bot send a red envelope, with 2 to the player's camp: @ envelope 2",
        // Any argument other than the camp type, or none, sends an envelope to the whole world.
        run: ({ role }, type) =>
          Number(type) === EnvelopeType.CAMP ? giveAway(EnvelopeType.CAMP, role.camp) : giveAway(),
      },
    },
  };
};
