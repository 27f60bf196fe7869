import type { Game, ServerFeature } from '#server/Game';
import { clearedStages } from '#server/game/pve/stages/stageLadder';
import { taskOf } from '#server/game/pve/tasks/tasks';
import type { FunctionOpenCfg } from '#tables/screens/FunctionOpenCfg';
import { UnlockRule } from '#tables/screens/UnlockRule';
import type { CountedAction } from './ActionCounter';
import type { Player } from './Player';

/** For each rule by which screens unlock, the action that changes a player's progress, and the progress itself. */
const rules: Partial<Record<number, { deed: CountedAction; reached(player: Player): number }>> = {
  [UnlockRule.LEVEL]: { deed: 'reachedLevel', reached: ({ role }) => role.level },
  [UnlockRule.MAIN_TASK]: { deed: 'reachedTask', reached: taskOf },
  [UnlockRule.STAGE]: { deed: 'clearedStage', reached: clearedStages },
  [UnlockRule.BREAKTHROUGH]: { deed: 'brokeThrough', reached: ({ rebirth }) => rebirth },
};

const ruleOf = (
  game: Game,
  opens: (row: FunctionOpenCfg) => boolean,
): FunctionOpenCfg | undefined =>
  (Object.values(game.tables.FunctionOpen) as FunctionOpenCfg[]).find(opens);

/** Returns the stage that the player has to clear to unlock a screen, or 0 if it is open or needs no stage. */
export function stageToOpen(game: Game, player: Player, screen: number): number {
  const row = ruleOf(game, ({ panelId: [id, tab] }) => id === screen && tab === undefined);
  return row?.limit === UnlockRule.STAGE && clearedStages(player) < row.value ? row.value : 0;
}

/** Returns whether a player has unlocked a screen. */
export function isOpenTo(game: Game, player: Player, screen: number): boolean {
  const row = ruleOf(game, ({ panelId: [id, tab] }) => id === screen && tab === undefined);
  const rule = row && rules[row.limit];
  return !rule || rule.reached(player) >= row.value;
}

/**
 * Gives players something as soon as they unlock a screen, or after the fight that unlocks it, so that nothing covers
 * the gift. Players who had unlocked it before get it with the next login, so `give` has to check whether it was given
 * already. Used as `...giveOnUnlock(game, ScreenId.MOUNT, give)` in a feature.
 */
export function giveOnUnlock(
  game: Game,
  screen: number,
  give: (player: Player) => void,
): Required<Pick<ServerFeature, 'entered' | 'returned'>> {
  const { limit, value } = ruleOf(
    game,
    ({ functionId: [id, part] }) => id === screen && part === undefined,
  )!;
  const { deed, reached } = rules[limit]!;
  const check = (player: Player): void => {
    if (reached(player) >= value) give(player);
  };
  game.actionCounter.listen(deed, (player) => {
    if (game.maps.isOnField(player)) check(player);
  });
  return { entered: check, returned: check };
}
