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
 * All features of the stand-in server: each folder of `game/` lists its own. The map comes first: what the others tell
 * somebody who has just logged in finds the hero there.
 */
export const features: readonly Feature[] = [
  maps,
  ...folders.flatMap((folder) => Object.values(folder)),
];

/** The game with those who live in it. What features do is easier to test without them. */
export function createGame(store?: Store, inhabitants: readonly Feature[] = [bots]): Game {
  shareTables();
  return new Game(store, [...features, ...inhabitants]);
}
