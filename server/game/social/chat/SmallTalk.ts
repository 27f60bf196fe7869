import type { ChatDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import { MINUTE } from '#server/rules/Clock';
import { NO_CAMP } from '#server/rules/camps';
import type { Player } from '#server/rules/Player';
import { keepOnline } from '../bots';
import { areFriends, isOnline } from '../friends/friends';
import { doneBy } from '../marriage/couples';
import { knownAnswer } from './knownAnswer';
import { Channel, say, write } from './saying';
import { whisper } from './whispers';
import { answers, greetings, praises, talks } from './words';

const FIRST_MS = 20_000;
/** Time between two conversations of bots. */
const SILENCE = { least: 2 * MINUTE, most: 5 * MINUTE };
/** Time between two lines of a conversation, and before an answer, in milliseconds. */
const PAUSE = { least: 3000, most: 9000 };
/** Channels of the conversations that players find in the chat when they come online. */
const EARLIER_TALKS = [Channel.CAMP, Channel.CROSS_SERVER, Channel.SERVER, Channel.SERVER];
/**
 * Channels from which one is chosen at random for each conversation after the first. The channel of this server is the
 * most likely.
 */
const channels = [
  Channel.SERVER,
  Channel.SERVER,
  Channel.SERVER,
  Channel.CROSS_SERVER,
  Channel.CAMP,
];

interface TalkLine {
  type: number;
  chatDTO: ChatDTO;
}

/** Lets bots chat with each other, and answer players. */
export class SmallTalk {
  private isPlanned = false;
  /** Conversations that each player has found in the chat at the first login of a day. */
  private readonly earlierTalks = new WeakMap<Player, { day: number; lines: TalkLine[] }>();
  /** Players who are about to get an answer. */
  private readonly answered = new Set<Player>();
  /** Conversations that have not been held since all of them were. */
  private freshTalks: (typeof talks)[number][] = [];

  constructor(private readonly game: Game) {}

  /** Starts the conversations as soon as a player is online, and shows the player earlier ones of the day. */
  join(player: Player): void {
    if (!this.isPlanned) this.plan(FIRST_MS, Channel.SERVER);
    const { day } = this.game.clock;
    let earlier = this.earlierTalks.get(player);
    if (earlier?.day !== day) earlier = { day, lines: this.inventTalks(player) };
    this.earlierTalks.set(player, earlier);
    // Marked as repeated, so that a client that still has these lines ignores them.
    for (const line of earlier.lines) player.push(1351, { ...doneBy(player), ...line });
  }

  private inventTalks(player: Player): TalkLine[] {
    return EARLIER_TALKS.flatMap((type) =>
      this.converse(type, player).map(([speaker, text]) => ({
        type,
        chatDTO: write(speaker, type, text),
      })),
    );
  }

  private plan(ms: number, channel: number): void {
    this.isPlanned = true;
    this.game.clock.after(ms, () => {
      this.isPlanned = this.game.players.online.length > 0;
      if (!this.isPlanned) return;
      this.talk(channel);
      this.plan(this.between(SILENCE), this.game.pick(channels)!);
    });
  }

  /** Starts a conversation of two bots. */
  talk(channel: number): void {
    let wait = 0;
    for (const [speaker, line] of this.converse(channel)) {
      this.game.clock.after(wait, () => say(this.game, speaker, channel, line));
      wait += this.between(PAUSE);
    }
  }

  /** Returns the lines of a conversation with their speakers, or nothing if there are no two bots who may speak. */
  private converse(channel: number, listener?: Player): (readonly [Player, string])[] {
    const speakers = this.speakersIn(channel, listener);
    const one = this.game.pick(speakers);
    const other = this.game.pick(speakers.filter((each) => each !== one));
    if (!one || !other) return [];
    const [first, second] = one.role.level < other.role.level ? [one, other] : [other, one];
    return this.takeTalk().map((line, place) => [place % 2 === 0 ? first : second, line]);
  }

  /** Returns a random conversation. None is repeated before all others have been held. */
  private takeTalk(): (typeof talks)[number] {
    if (this.freshTalks.length === 0) this.freshTalks = [...talks];
    const talk = this.game.pick(this.freshTalks)!;
    this.freshTalks = this.freshTalks.filter((each) => each !== talk);
    return talk;
  }

  /** Lets a bot answer a player's chat message. If all bots of the player's camp are away, one of them comes online. */
  answer(player: Player, channel: number, text: string): void {
    const { game, answered } = this;
    if (answered.has(player)) return;
    const speaker =
      game.pick(this.speakersIn(channel, player)) ??
      game.pick(game.players.bots.filter(({ role }) => role.camp === player.role.camp));
    if (!speaker) return;
    keepOnline(game, speaker, game.clock.now + SILENCE.most);
    answered.add(player);
    game.clock.after(this.between(PAUSE), () => {
      answered.delete(player);
      say(game, speaker, channel, this.answerTo(text));
    });
  }

  /** Lets bots congratulate a player on a rare success. */
  praise(player: Player): void {
    const speaker = this.game.pick(this.speakersIn(Channel.SERVER));
    if (!speaker) return;
    const line = `恭喜${player.role.name}！${this.game.pick(praises)}`;
    this.game.clock.after(this.between(PAUSE), () => say(this.game, speaker, Channel.SERVER, line));
  }

  whisperBack(friend: Player, player: Player, text: string): void {
    this.game.clock.after(this.between(PAUSE), () => {
      if (areFriends(friend, player)) whisper(friend, player, this.answerTo(text));
    });
  }

  greeting(): string {
    return this.game.pick(greetings)!;
  }

  private answerTo(text: string): string {
    const known = knownAnswer(this.game, text);
    if (known) return known;
    const [, replies] = answers.find(([topic]) => topic.test(text))!;
    return this.game.pick(replies)!;
  }

  /**
   * Returns the bots that may speak in a channel now. In the channel of a camp, they belong to the camp of the
   * listening player.
   */
  private speakersIn(channel: number, listener?: Player): Player[] {
    const { game } = this;
    const speakers = game.players.bots.filter((each) => isOnline(game, each));
    if (channel !== Channel.CAMP) return speakers;
    const isMember = ({ role }: Player) => role.camp !== NO_CAMP;
    const member = listener ?? game.players.online.find(isMember);
    return speakers.filter((each) => isMember(each) && each.role.camp === member?.role.camp);
  }

  private between({ least, most }: { least: number; most: number }): number {
    return least + this.game.random() * (most - least);
  }
}
