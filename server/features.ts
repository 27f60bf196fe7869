import type { ServerFeature } from './GameServer';
import { connection } from './game/connection';

/** All features of the stand-in server. Each has its own file in `game/`. */
export const createFeatures = (): ServerFeature[] => [connection];
