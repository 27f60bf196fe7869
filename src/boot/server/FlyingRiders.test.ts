import { expect, it } from 'vitest';
import { Bitmap } from '#engine/display/Bitmap';
import { Stage } from '#engine/display/Stage';
import { Texture } from '#engine/display/Texture';
import { Loader } from '#engine/ui/Loader';
import { tickMgr } from '#framework/clock/tickMgr';
import { FlyingRiders } from './FlyingRiders';

it("the riders on the start screen don't fly if their picture arrives after the player has gone on", () => {
  const background = new Loader();
  const riders = new FlyingRiders(background);
  background.content = background.display.addChild(new Bitmap(new Texture()));
  background.dispatch('loaded');
  const moving = [tickMgr.size];
  new Stage().addChild(background.display);
  riders.show();
  moving.push(tickMgr.size);
  riders.hide();
  expect([...moving, tickMgr.size]).toEqual([0, 1, 0]);
});
