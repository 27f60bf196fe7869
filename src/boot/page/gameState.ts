import type { Core } from '#framework/core/Core';
import type { ExternalParams } from '../start/ExternalParams';

declare global {
  /** Part of the game's state that the channel's script can read. */
  var gameState: Pick<typeof Core, 'hero' | 'serverVO'> | undefined;
  var externalParam: ExternalParams | undefined;
}
