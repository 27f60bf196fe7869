import type { Game, ServerFeature } from '#server/Game';
import { clearedStages } from '#server/game/pve/stages/stageLadder';
import { taskOf } from '#server/game/pve/tasks/tasks';
import type { FunctionOpenCfg } from '#tables/screens/FunctionOpenCfg';
import { UnlockRule } from '#tables/screens/UnlockRule';
import type { CountedAction } from './ActionCounter';
import type { Player } from './Player';

/** What brings players on with each rule, and how far they are. */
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

/** The stage that the player has to clear before a screen opens; 0 if none is left. */
export function stageToOpen(game: Game, player: Player, screen: number): number {
  const row = ruleOf(game, ({ panelId: [id, tab] }) => id === screen && tab === undefined);
  return row?.limit === UnlockRule.STAGE && clearedStages(player) < row.value ? row.value : 0;
}

/** Whether the player has come far enough for a screen. */
export function isOpenTo(game: Game, player: Player, screen: number): boolean {
  const row = ruleOf(game, ({ panelId: [id, tab] }) => id === screen && tab === undefined);
  const rule = row && rules[row.limit];
  return !rule || rule.reached(player) >= row.value;
}

/**
 * Gives players something as soon as a screen opens, or when they are back from the fight that has opened it, where
 * nothing lies over the gift. Who was there before gets it with the next login. Whoever gives looks whether it is there
 * already: `...giveOnUnlock(game, ScreenId.MOUNT, give)` in the feature.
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
