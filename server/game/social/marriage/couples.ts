import type { Game } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { entriesOf, roleRecord } from '#server/rules/records';
import { refuse } from '#server/rules/refuse';
import { loadTables } from '#server/rules/tables';
import type { HouseUpCfg } from '#tables/marriage/HouseUpCfg';

const SINGLE = 4404;

interface Grown {
  level: number;
  /** Experience within the current level. */
  exp: number;
}

/** Progress that a player has made with its spouse. Both keep it after a divorce. */
export const home = roleRecord(
  'home',
  () => ({
    intimacy: { level: 1, exp: 0 },
    house: { level: 1, exp: 0 },
    skills: {} as Partial<Record<number, number>>,
  }),
  ({ skills }, player) =>
    hideUnknownIds(player, 'home.skills', skills, (skill) =>
      Object.values(loadTables().HouseSkill).some((row) => row!.skillid === skill),
    ),
);

export const spouseOf = ({ players }: Game, { role }: Player): Player | undefined =>
  role.dto && players.get(role.dto.id);

export const requireSpouse = (game: Game, player: Player): Player =>
  spouseOf(game, player) ?? refuse(SINGLE);

/** Marries two players. Both get the higher levels of intimacy, house and skills that one of them had before. */
export function startMarriage(game: Game, one: Player, other: Player): void {
  const [own, theirs] = [home(one), home(other)];
  own.intimacy = higher(own.intimacy, theirs.intimacy);
  own.house = higher(own.house, theirs.house);
  for (const { key, value } of entriesOf(theirs.skills)) {
    own.skills[key] = Math.max(value, own.skills[key] ?? 0);
  }
  one.role.dto = { id: other.id };
  syncHomes(game, one);
}

const higher = (one: Grown, other: Grown): Grown =>
  (other.level - one.level || other.exp - one.exp) > 0 ? other : one;

/** Copies a player's progress to its spouse. Returns whether the house has unlocked another skill. */
export function syncHomes(game: Game, player: Player): boolean {
  const spouse = requireSpouse(game, player);
  const own = home(player);
  const isSkillNew = openSkills(own);
  Object.assign(home(spouse), structuredClone(own));
  const { level: intimacyLevel, exp: intimacyExp } = own.intimacy;
  const marry = (one: Player, { id, role }: Player) => {
    one.role.dto = { id, name: role.name, intimacyLevel, intimacyExp };
    one.after(() => game.strength.refresh(one));
  };
  marry(player, spouse);
  marry(spouse, player);
  return isSkillNew;
}

function openSkills({ house, skills }: ReturnType<typeof home>): boolean {
  const rows = Object.values(loadTables().HouseUp) as HouseUpCfg[];
  const opened = rows.filter(
    ({ level, skill }) => skill > 0 && level <= house.level && !skills[skill],
  );
  for (const { skill } of opened) skills[skill] = 1;
  return opened.length > 0;
}

/**
 * Result code with the name of the acting player, so that no client takes the message for the reply to its own request.
 */
export const doneBy = ({ role }: Player) => ({ code: { ok: true, param: [role.name] } });
