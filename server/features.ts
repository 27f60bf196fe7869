import { type Feature, Game } from './Game';
import * as boot from './game/boot/features';
import * as events from './game/events/features';
import * as growth from './game/growth/features';
import * as pve from './game/pve/features';
import { bots } from './game/social/bots';
import * as social from './game/social/features';
import * as ui from './game/ui/features';
import { shareTables } from './rules/tables';
import type { Store } from './store/Store';

const folders: readonly Record<string, Feature>[] = [boot, ui, pve, growth, social, events];

const maps: Feature = (game) => game.maps;

/**
 * All features of the local server. The map comes first, so that the hero is already on a map when the other features
 * notify a player who has just logged in.
 */
export const features: readonly Feature[] = [
  maps,
  ...folders.flatMap((folder) => Object.values(folder)),
];

/** Creates the game, by default with bots. Tests of single features are easier without bots. */
export function createGame(store?: Store, botFeatures: readonly Feature[] = [bots]): Game {
  shareTables();
  return new Game(store, [...features, ...botFeatures]);
}
