/*
 * Answers requests for the hero's power, a new name and a change of gender, and tells the client
 * its money on entering. A refusal ends a request at once, so each handler checks first, then
 * takes the card, and changes the role last.
 */
import type { Game, ServerFeature } from '#server/Game';
import { spouseOf } from '#server/game/social/marriage/couples';
import { setLevel } from '#server/rules/levels';
import { ok, refuse } from '#server/rules/refuse';
import { identityCards } from '#tables/items/identityCards';
import { checkName } from './login';

const MARRIED = 1033;

/** Changes of the hero itself, such as its name. */
export const hero = (game: Game): ServerFeature => ({
  answers: {
    1016: (player) => ({ ...ok, zhanli: game.strength.powerOf(player) }),

    1017: (player, { newName }) => {
      // Checked before the card is taken, so a refused name costs nothing.
      checkName(game, newName);
      game.goods.take(player, [[identityCards.name, 1]]);
      player.role.name = newName;
      game.maps.tellOthers(player, 1019, { roleId: player.id, newName });
      const spouse = spouseOf(game, player);
      // The spouse's record holds its own copy of the name, which would otherwise stay the old
      // one.
      if (spouse) spouse.role.dto!.name = newName;
      return { ...ok, newName };
    },

    1018: (player) => {
      const { role } = player;
      if (role.dto) refuse(MARRIED);
      game.goods.take(player, [[identityCards.gender, 1]]);
      // Swaps 0 and 1.
      role.gender = 1 - role.gender;
      return ok;
    },
  },

  commands: {
    level: {
      help: "Set the hero's level: @ level 30",
      run(player, level = '') {
        setLevel(game, player, Number(level));
      },
    },
  },

  rich(player) {
    // Relies on `setLevel` to stop at the highest level.
    setLevel(game, player, Number.POSITIVE_INFINITY);
  },

  entered(player) {
    const { coin, diamond } = player.stored;
    player.push(1014, { coin, diamond });
  },
});
