import type { Game } from '#server/Game';
import { newRole } from '#server/game/boot/newRole';
import { dress } from '#server/game/social/bots';
import { Player } from '#server/rules/Player';
import { stageOfLevel } from '#tables/balance/levels';

interface Stranger {
  id: number;
  name: string;
  gender: number;
  level: number;
  /** Number that determines the opponent's outfit. */
  choice: number;
}

/** Creates an opponent without a saved role. It is as strong as bots of its level. */
export function createOpponent(game: Game, { choice, ...person }: Stranger): Player {
  const role = newRole(person);
  const player = new Player({
    userId: '',
    serverId: 0,
    isNeighbour: true,
    role,
    coin: 0,
    diamond: 0,
  });
  dress(game, player, { stage: Math.floor(stageOfLevel(person.level)), choice });
  return player;
}
