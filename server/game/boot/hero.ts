import type { Game, ServerFeature } from '#server/Game';
import { setLevel } from '#server/rules/levels';
import { ok } from '#server/rules/refuse';
import { checkName } from './login';

/** What the hero is, as opposed to what it has. */
export const hero = (game: Game): ServerFeature => ({
  answers: {
    1016: (player) => ({ ...ok, zhanli: game.strength.powerOf(player) }),

    1017: ({ role }, { newName }) => {
      checkName(game, newName);
      role.name = newName;
      return { ...ok, newName };
    },

    1018: ({ role }) => {
      role.gender = 1 - role.gender;
      return ok;
    },
  },

  commands: {
    level(player, level = '') {
      setLevel(game, player, Number(level));
    },
  },

  rich(player) {
    setLevel(game, player, Number.POSITIVE_INFINITY);
  },

  entered(player) {
    const { coin, diamond } = player.stored;
    player.push(1014, { coin, diamond });
  },
});
