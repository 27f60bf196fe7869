import type { Game } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { entriesOf, roleRecord } from '#server/rules/records';
import { ok } from '#server/rules/refuse';
import { loadTables } from '#server/rules/tables';

type Numbers = Partial<Record<number, number>>;

const FIRST = 1;

/** Progress of a player's spirit pets. `spiritPetId` of the role is the one that accompanies the hero. */
export const spiritGrowth = roleRecord(
  'spiritPets',
  () => ({
    level: 1,
    exp: 0,
    /** Stage of each spirit pet that the player owns, by id. */
    stages: {} as Numbers,
    pills: {} as Numbers,
    /** Level of the bonus for each group of spirit pets, by group id. */
    fates: {} as Numbers,
  }),
  ({ stages, fates }, player) => {
    hideUnknownIds(player, 'spiritPets.stages', stages, 'SpiritPetDevelop');
    hideUnknownIds(player, 'spiritPets.fates', fates, (group) =>
      Object.values(loadTables().SpiritPetFate).some((fate) => fate!.group === group),
    );
  },
);

export const hasSpirit = ({ role }: Player): boolean => (role.spiritPetId ?? 0) > 0;

/** Returns the data of all spirit pets for the client. */
export function describeSpirits(player: Player) {
  const { level, exp, stages, pills, fates } = spiritGrowth(player);
  return {
    curLevel: level,
    exp,
    huanhuaInfo: entriesOf(stages),
    danInfo: entriesOf(pills),
    fzInfo: entriesOf(fates),
  };
}

export function showSpirit({ maps }: Game, player: Player, kind: number): void {
  player.role.spiritPetId = kind;
  maps.tellOthers(player, 2647, { id: player.id, huanhuaId: kind });
}

/** Gives the first spirit pet, which players get automatically. */
export function giveFirstSpirit(game: Game, player: Player): void {
  if (hasSpirit(player)) return;
  spiritGrowth(player).stages[FIRST] = 1;
  showSpirit(game, player, FIRST);
  player.after(() => {
    player.push(2643, { ...ok, id: FIRST });
    game.strength.refresh(player);
  });
}
