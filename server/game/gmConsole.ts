import type { ServerFeature } from '../GameServer';

/** The lines that developers type into the chat: "@ level 30" calls the command `level` of whichever feature has it. */
export function gmConsole(features: readonly ServerFeature[]): ServerFeature {
  const commands = new Map(features.flatMap((feature) => Object.entries(feature.commands ?? {})));
  return {
    answers: {
      1356: (session, { text }) => {
        const [, name = '', ...args] = text.trim().split(/\s+/);
        if (session.player) commands.get(name)?.(session, ...args);
        return {};
      },
    },
  };
}
