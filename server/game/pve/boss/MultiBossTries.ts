/*
 * Keeps the attempts at shared bosses in a record per role and leaves the counting to
 * RegeneratingAttempts, which gets its limits from the boss settings.
 */
import type { Game } from '#server/Game';
import { RegeneratingAttempts } from '#server/rules/RegeneratingAttempts';
import { roleRecord } from '#server/rules/records';
import { bossSettings } from '#tables/boss/bossSettings';

/**
 * A new record starts with the full number of attempts.
 */
export const multiBossRecord = roleRecord('multiBosses', () => ({
  times: bossSettings.multiTries,
  recoveryTime: 0,
  hasFought: false,
}));

/** Attempts of players at shared bosses. */
export class MultiBossTries extends RegeneratingAttempts {
  constructor(game: Game) {
    super(game, {
      name: 'restoredBossTries',
      record: multiBossRecord,
      most: () => bossSettings.multiTries,
      aDay: () => bossSettings.restoredTries,
    });
  }
}
