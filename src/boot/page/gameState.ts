import type { Core } from '#framework/core/Core';
import type { ExternalParams } from '../start/ExternalParams';

declare global {
  /** What the game lets the channel's script read, from its start on. */
  var gameState: Pick<typeof Core, 'hero' | 'serverVO'> | undefined;
  var externalParam: ExternalParams | undefined;
}
