import type { Replies, TribeMemberDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import { DAY } from '#server/rules/Clock';
import { NO_CAMP } from '#server/rules/camps';
import type { Player } from '#server/rules/Player';
import { roleRecord, worldRecord } from '#server/rules/records';
import type { Reply } from '#server/sockets/Session';
import type { LeaderCfg } from '#tables/camp/LeaderCfg';
import { Office } from '#tables/camp/Office';

/** Number of days between two elections. */
const TERM_DAYS = 4;
/** Prestige that the most active bot gains per day. A player who donates the maximum gains nearly as much. */
const MOST_DILIGENT = 54;
const DILIGENCES = 40;
/** Number of times per day that bots worship the head of a camp. Other leaders are worshipped less often. */
const WORSHIPS = 24;

export const membership = roleRecord('camp', () => ({
  office: Office.MEMBER as number,
  /** Points for actions in favour of the camp since the last election. */
  prestige: 0,
  worshipped: 0,
  /** Ids of the rewards for contributions that the player has claimed. */
  rewards: [] as number[],
}));

const terms = worldRecord('camps', () => ({
  /** Last day on which offices were updated. */
  day: 0,
  /** Day of the last election. */
  chosenAt: 0,
}));

// ---- members of a camp

/** Returns all members of a camp, online or not. */
export const membersOf = ({ players }: Game, camp: string): Player[] =>
  players.all.filter(({ role }) => role.camp === camp && camp !== NO_CAMP);

export function tellCamp<C extends keyof Replies>(
  game: Game,
  camp: string,
  cmd: C,
  record: Reply<C>,
): void {
  for (const member of membersOf(game, camp)) member.push(cmd, record);
}

/** Returns the office of a player, or undefined without a camp. */
export const officeOf = ({ tables }: Game, player: Player): LeaderCfg | undefined =>
  player.role.camp === NO_CAMP ? undefined : tables.Leader[membership(player).office];

/** Adds prestige for an action in favour of the camp. Leaders are elected by prestige. */
export function honour(player: Player, prestige: number): void {
  membership(player).prestige += prestige;
}

const daysOfTerm = (game: Game): number => (game.clock.now - terms(game).chosenAt) / DAY;

/** Returns a member's prestige. That of bots rises all day. */
function prestigeOf(game: Game, player: Player): number {
  const { prestige } = membership(player);
  if (!player.isBot) return prestige;
  const diligence = (((player.id / 1000) % DILIGENCES) + 1) / DILIGENCES;
  return prestige + Math.floor(MOST_DILIGENT * diligence ** 2 * daysOfTerm(game));
}

function worshipsOf(game: Game, player: Player): number {
  const { office, worshipped } = membership(player);
  return office > Office.THIRD
    ? 0
    : worshipped + Math.floor((WORSHIPS / office) * daysOfTerm(game));
}

export function describeMember(game: Game, player: Player): TribeMemberDTO {
  const { id: roleId, name, gender: sex, ...looks } = player.role;
  return {
    position: membership(player).office,
    name,
    sex,
    roleId,
    zhanli: game.strength.powerOf(player),
    prestige: prestigeOf(game, player),
    worship: worshipsOf(game, player),
    armsIllusion: looks.armsIllusion,
    armsIllusionLevel: looks.armsIllusionLevel,
    clothesIllusion: looks.clothesIllusion,
    clothesIllusionLevel: looks.clothesIllusionLevel,
  };
}

export const byPrestige = (one: TribeMemberDTO, other: TribeMemberDTO): number =>
  other.prestige! - one.prestige! || other.zhanli! - one.zhanli!;

/** Returns all members of a camp, leaders first, then by prestige. */
export const describeMembers = (game: Game, camp: string): TribeMemberDTO[] =>
  membersOf(game, camp)
    .map((member) => describeMember(game, member))
    .sort((one, other) => one.position! - other.position! || byPrestige(one, other));

// ---- offices in a camp

export const headOf = (game: Game, camp: string): Player | undefined =>
  membersOf(game, camp).find((member) => membership(member).office === Office.HEAD);

export function appoint(game: Game, player: Player, office: number): void {
  const record = membership(player);
  if (record.office === office) return;
  record.office = office;
  game.strength.refresh(player);
}

export const nextElection = ({ clock }: Game): number =>
  clock.startOf(clock.day - ((clock.day - 1) % TERM_DAYS) + TERM_DAYS);

/**
 * Updates offices once a day: with an election on every fourth day, and by appointing bots as deacons on the others.
 */
export function renewOffices(game: Game): void {
  const { clock, tables } = game;
  const record = terms(game);
  if (record.day === clock.day) return;
  const termOf = (day: number) => Math.ceil(day / TERM_DAYS);
  const isElection = termOf(record.day) < termOf(clock.day);
  record.day = clock.day;
  if (isElection) elect(game);
  else for (const camp of Object.keys(tables.TribeType)) chooseDeacons(game, camp);
}

/** Makes the members with the most prestige leaders, and resets all prestige. */
export function elect(game: Game): void {
  for (const camp of Object.keys(game.tables.TribeType)) {
    const order = mostDiligent(game, camp);
    order.forEach((member, index) => {
      const isLeader = index < Office.THIRD && prestigeOf(game, member) > 0;
      appoint(game, member, isLeader ? index + 1 : Office.MEMBER);
      membership(member).worshipped = 0;
    });
    chooseDeacons(game, camp);
    for (const member of order) membership(member).prestige = 0;
  }
  terms(game).chosenAt = game.clock.now;
}

function mostDiligent(game: Game, camp: string): Player[] {
  const members = membersOf(game, camp);
  const worth = new Map(members.map((member) => [member, prestigeOf(game, member)]));
  return members.sort((one, other) => worth.get(other)! - worth.get(one)!);
}

/** Appoints the deacons of a camp that is led by a bot. Players appoint their own. */
function chooseDeacons(game: Game, camp: string): void {
  if (!headOf(game, camp)?.isBot) return;
  const { limit } = game.tables.Leader[Office.DEACON]!;
  const others = mostDiligent(game, camp).filter(
    (member) => membership(member).office > Office.THIRD,
  );
  others.forEach((member, index) => {
    const isWorthy = index < limit && prestigeOf(game, member) > 0;
    appoint(game, member, isWorthy ? Office.DEACON : Office.MEMBER);
  });
}
