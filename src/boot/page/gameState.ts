import type { Core } from '#framework/core/Core';
import type { ExternalParams } from '../start/ExternalParams';

declare global {
  /** Part of the game's state that the script of the distribution channel can read. */
  var gameState: Pick<typeof Core, 'hero' | 'serverVO'> | undefined;
  var externalParam: ExternalParams | undefined;
}
