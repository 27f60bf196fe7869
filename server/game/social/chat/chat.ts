/*
 * Answers chat requests and passes the lines on by channel. A text is first reduced to one line
 * and checked; `speak` then sends public lines, for a price beyond the daily limit, and `speakTo`
 * sends private ones to a friend. `company` lets bots react to both. The counters in `tries`
 * decide the price, and the client is told their values after a public line and by a listener on
 * `tries`.
 */
import type { Game, ServerFeature } from '#server/Game';
import { requireCamp } from '#server/rules/camps';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { toLine } from '#server/rules/toLine';
import { REGION } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { areFriends, hasBlocked, isOnline } from '../friends/friends';
import { SmallTalk } from './SmallTalk';
import { Channel, say } from './saying';
import { forgetConfirmedWhispers, repeatWhispers, whisper } from './whispers';

const PUBLIC: readonly number[] = [Channel.CROSS_SERVER, Channel.SERVER, Channel.CAMP];

const Refusal = {
  EMPTY: 2901,
  TOO_LONG: 2905,
  AWAY: 2907,
  BLOCKED: 2908,
  NO_FRIEND: 2810,
  NOTHING_TO_CALL_TO: 2603,
} as const;
const LONGEST = 60;
const UNLIMITED = -1;

export const chat = (game: Game): ServerFeature => {
  const { tries, players, goods } = game;
  const company = new SmallTalk(game);

  game.actionCounter.listen('clearedStage', (player, stage) => {
    if (Number(stage) % REGION === 0) company.praise(player);
  });

  const used = (player: Player, channel: number) => tries.used(player, `chat:${channel}`);
  const counts = (player: Player) => ({
    kuafuCount: used(player, Channel.CROSS_SERVER),
    benfuCount: used(player, Channel.SERVER),
    zongmenCount: used(player, Channel.CAMP),
  });
  const tellCounts = (player: Player) => player.push(1353, counts(player));
  tries.listen(tellCounts);

  /** Returns the price of a chat line. The first lines of each day are free. */
  const priceOf = (player: Player, channel: number): ItemCount[] => {
    const level = game.tables.VIP[player.role.vipLevel]!;
    // The VIP columns follow the numbers of the public channels, so channel 1 reads index 0. A
    // channel outside 1 to 3 would give undefined.
    const limit = [level.channel1, level.channel2, level.channel3][channel - 1]!;
    const cost = [level.channelCost1, level.channelCost2, level.channelCost3][channel - 1]!;
    // With a limit of 10, the tenth line is still free because 9 are used up by then; the eleventh
    // costs diamonds.
    const isFree = limit === UNLIMITED || used(player, channel) < limit;
    return isFree ? [] : [[Currency.DIAMOND, cost]];
  };

  const speak = (player: Player, channel: number, msg: string) => {
    // The price has to be taken before `tries.use` raises the counter it depends on. A refused
    // payment also ends the request here, so the line is neither counted nor sent.
    goods.take(player, priceOf(player, channel));
    tries.use(player, `chat:${channel}`);
    player.after(() => tellCounts(player));
    company.answer(player, channel, msg);
    return say(game, player, channel, msg);
  };

  const speakTo = (player: Player, friendId: number, msg: string) => {
    const friend = players.get(friendId);
    if (!friend || !areFriends(player, friend)) return refuse(Refusal.NO_FRIEND);
    if (hasBlocked(friend, player)) refuse(Refusal.BLOCKED);
    if (!isOnline(game, friend)) refuse(Refusal.AWAY);
    if (friend.isBot) company.whisperBack(friend, player, msg);
    return whisper(player, friend, msg);
  };

  return {
    answers: {
      1351: (player, { type, msg: text, targetId }) => {
        // `toLine` comes first, so that a text of line breaks or invisible characters counts as
        // empty, and the length is that of the line sent.
        const msg = toLine(text);
        if (msg === '') refuse(Refusal.EMPTY);
        if (msg.length > LONGEST) refuse(Refusal.TOO_LONG);
        if (type === Channel.CAMP) requireCamp(player);
        const isPublic = PUBLIC.includes(type);
        // Types outside `PUBLIC` are treated as private and reported as `Channel.PRIVATE`,
        // whatever number the client sent.
        const chatDTO = isPublic ? speak(player, type, msg) : speakTo(player, targetId, msg);
        return { ...ok, type: isPublic ? type : Channel.PRIVATE, chatDTO };
      },
      1353: counts,

      1358: (player, { type }) => {
        // The first feature with a call for this type handles it.
        const { calls } = game.features.find((feature) => feature.calls?.[type]) ?? {};
        return calls ? calls[type]!(player) : refuse(Refusal.NOTHING_TO_CALL_TO);
      },
    },

    entered(player) {
      company.join(player);
      repeatWhispers(player);
    },
    left: forgetConfirmedWhispers,

    commands: {
      talk: {
        help: 'Let bots talk in a chat channel: @ talk 2',
        // A missing or unreadable number gives NaN, which falls back to the channel of this
        // server.
        run: (_, channel) => company.talk(Number(channel) || Channel.SERVER),
      },

      whisper: {
        help: 'Let a befriended bot write to the player',
        run(player) {
          const friend = players.bots.find((each) => areFriends(each, player));
          if (!friend) return '还没有邻居是好友: @ apply';
          whisper(friend, player, company.greeting());
        },
      },
    },
  };
};
