/** A script that the test adds to the page of the game, to see what the player sees. */
import { ui } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { facade } from '#framework/core/Facade';
import { resizeMgr } from '#framework/stage/ResizeMgr';

const game = { Core, facade, resizeMgr, ui };
export type Lookout = typeof game;
Object.assign(window, { game });
