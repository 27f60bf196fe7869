import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import { readSpan } from '#server/rules/Clock';
import { lookUp } from '#server/rules/lookUp';

/** The lines that developers type into the chat: "@ level 30" calls the command `level` of whichever feature has it. */
export const gmConsole = (game: Game): ServerFeature => ({
  answers: {
    1356: (player, { text }) => {
      const [, name = '', ...words] = text.trim().split(/\s+/);
      const command = lookUp(commandsOf(game), name);
      return { text: command ? (command(player, ...words) ?? '') : `没有这个命令: ${name}` };
    },
  },

  commands: {
    help() {
      return Object.keys(commandsOf(game))
        .sort()
        .map((name) => `@ ${name}`)
        .join('\n');
    },

    /** "@ item 10002 50" */
    item(player, id = '', count = '1') {
      if (!game.goods.getRow(id)) return `没有这个物品: ${id}`;
      game.goods.give(player, [[id, clampCount(count)]]);
    },

    /** "@ take 10002 50" takes as many as there are. */
    take(player, id = '', count = '1') {
      const owned = game.goods.count(player, id);
      game.goods.take(player, [[id, Math.min(owned, clampCount(count))]]);
    },

    rich(player) {
      game.tellFeatures('rich', player);
    },

    /** All of the day's tries are there again. */
    tries(player) {
      game.tries.giveBack(player);
    },

    /** "@ time 8h", also "30m" and "2d" */
    time(player, span = '') {
      const ms = readSpan(span);
      if (ms > 0) game.skip(player, ms);
      return new Date(game.clock.now).toLocaleString('zh-CN');
    },

    /** "@ day 3" is the server's third day. Time never goes back. */
    day(player, day = '') {
      const { clock } = game;
      if (Number(day) > clock.day) game.skip(player, clock.startOf(Number(day)) - clock.now);
      return `第${clock.day}天`;
    },
  },
});

const commandsOf = ({ features }: Game): NonNullable<ServerFeature['commands']> =>
  Object.assign({}, ...features.map(({ commands }) => commands));

const clampCount = (count: string): number => clamp(Number.parseInt(count, 10) || 1, 1, 1e9);
