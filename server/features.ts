import type { ServerFeature } from './GameServer';
import { connection } from './game/connection';
import { login } from './game/login';
import { Maps } from './game/Maps';
import { RoleStore } from './RoleStore';

/** All features of the stand-in server. Each has its own file in `game/`. */
export const createFeatures = (roles = new RoleStore()): ServerFeature[] => [
  connection,
  new Maps(roles),
  login(roles),
];
