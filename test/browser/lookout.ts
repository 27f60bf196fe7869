/** Script that tests add to the page of the game, to access its state. */
import { ticker } from '#engine/time/ticker';
import { ui } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { facade } from '#framework/core/Facade';
import { excutePayWay } from '#framework/pay/excutePayWay';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { PlayingPage } from '../player/PlayingPage';

const game = { Core, excutePayWay, facade, player: new PlayingPage(), resizeMgr, ui };
export type Lookout = typeof game;
Object.assign(window, { game });

/**
 * Number of frames after which a picture is drawn. A fast clock needs many frames, and drawing all of them would take
 * most of the time.
 */
const PICTURE_EVERY = 20;
if ('askPace' in window) {
  const { drawing } = ticker;
  const draw = drawing.run.bind(drawing);
  let frames = 0;
  drawing.run = (time) => {
    if (++frames % PICTURE_EVERY === 0) draw(time);
  };
}
