/*
 * Splits a typed line into a command and its words, runs the command from the list that all
 * features contribute to, and replies with the text it returns. The commands defined here change
 * goods, attempts and the clock.
 */
import { helpLine } from '#framework/console/helpLine';
import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import { readSpan } from '#server/rules/Clock';

/** Runs the commands that developers type into the chat or the browser's console, such as "@ level 30". */
export const gmConsole = (game: Game): ServerFeature => ({
  answers: {
    1356: (player, { text }) => {
      // The first word, "@", is dropped: "@ item 10002 50" gives the name "item" and the words
      // "10002" and "50".
      const [, name = '', ...words] = text.trim().split(/\s+/);
      const command = game.commands.get(name);
      return { text: command ? (command.run(player, ...words) ?? '') : `没有这个命令: ${name}` };
    },
  },

  commands: {
    help: {
      help: 'List the commands of the server',
      // Reads the list when it runs, so it includes the commands of other features.
      run: () =>
        [...game.commands]
          .map(([name, { feature, help }]) => helpLine(feature, name, help))
          .join('\n'),
    },

    item: {
      help: 'Add items to the bag: @ item 10002 50',
      run(player, id = '', count = '1') {
        if (!game.goods.getRow(id)) return `没有这个物品: ${id}`;
        game.goods.give(player, [[id, clampCount(count)]]);
      },
    },

    take: {
      help: 'Remove items from the bag, as far as there are any: @ take 10002 50',
      run(player, id = '', count = '1') {
        // The amount is cut to what the player owns, so asking for 70 of 50 items takes 50.
        const owned = game.goods.count(player, id);
        game.goods.take(player, [[id, Math.min(owned, clampCount(count))]]);
      },
    },

    rich: {
      help: 'Give something of everything',
      run(player) {
        game.tellFeatures('rich', player);
      },
    },

    tries: {
      help: 'Restore all attempts of the day',
      run(player) {
        game.tries.giveBack(player);
      },
    },

    time: {
      help: 'Advance the clock by 30m, 8h or 2d, or show the time: @ time 8h',
      run(player, span = '') {
        const ms = readSpan(span);
        // The clock only moves forward. Without a span, the command just shows the time.
        if (ms > 0) game.skip(player, ms);
        return new Date(game.clock.now).toLocaleString('zh-CN');
      },
    },

    day: {
      help: 'Advance to a day of the server, or show the day: @ day 3',
      run(player, day = '') {
        const { clock } = game;
        // A missing day becomes 0 and a word becomes NaN. Neither is greater than the current day,
        // so the command then only shows the day.
        if (Number(day) > clock.day) game.skip(player, clock.startOf(Number(day)) - clock.now);
        return `第${clock.day}天`;
      },
    },
  },
});

/**
 * Text without a leading number and "0" both become 1, as do negative counts. The upper limit is a
 * billion.
 */
const clampCount = (count: string): number => clamp(Number.parseInt(count, 10) || 1, 1, 1e9);
