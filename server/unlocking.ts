import type { FunctionOpenCfg } from '#tables/screens/FunctionOpenCfg';
import { UnlockRule } from '#tables/screens/UnlockRule';
import type { Game, ServerFeature } from './Game';
import { clearedStages } from './game/pve/stageLadder';
import { taskOf } from './game/pve/tasks';
import type { Player } from './Player';

/** Whether the road has led a player to what a screen shows. */
function isOpen({ tables }: Game, player: Player, screen: number): boolean {
  const rows = Object.values(tables.FunctionOpen) as FunctionOpenCfg[];
  const row = rows.find(({ functionId: [id, part] }) => id === screen && part === undefined);
  if (row?.limit === UnlockRule.MAIN_TASK) return taskOf(player) >= row.value;
  return row?.limit === UnlockRule.STAGE && clearedStages(player) >= row.value;
}

/**
 * Gives players something as soon as a screen opens, or when they are back from the fight that has opened it, where
 * nothing lies over the gift. Who was there before gets it with the next login. Whoever gives looks whether it is there
 * already: `...giveWith(game, ScreenId.MOUNT, give)` in the feature.
 */
export function giveWith(
  game: Game,
  screen: number,
  give: (player: Player) => void,
): Required<Pick<ServerFeature, 'entered' | 'returned'>> {
  const check = (player: Player): void => {
    if (isOpen(game, player, screen)) give(player);
  };
  const checkOnField = (player: Player): void => {
    if (game.maps.isOnField(player)) check(player);
  };
  game.deeds.listen('clearedStage', checkOnField);
  game.deeds.listen('reachedTask', checkOnField);
  return { entered: check, returned: check };
}
