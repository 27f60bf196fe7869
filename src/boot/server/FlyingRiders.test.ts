import { expect, it } from 'vitest';
import { Bitmap } from '#engine/display/Bitmap';
import { Stage } from '#engine/display/Stage';
import { Texture } from '#engine/display/Texture';
import { Loader } from '#engine/ui/Loader';
import { tickMgr } from '#framework/clock/tickMgr';
import { FlyingRiders } from './FlyingRiders';

it("animates the riders in the start screen's picture only while that picture is on the screen", () => {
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
