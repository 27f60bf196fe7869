import type { ServerFeature } from './GameServer';
import { connection } from './game/connection';
import { gmConsole } from './game/gmConsole';
import { login } from './game/login';
import { Maps } from './game/Maps';
import { RoleStore } from './RoleStore';

/** All features of the stand-in server. Each has its own file in `game/`. */
export function createFeatures(roles = new RoleStore()): ServerFeature[] {
  const features = [connection, new Maps(roles), login(roles)];
  return [...features, gmConsole(features)];
}
