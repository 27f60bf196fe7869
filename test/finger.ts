/** Taps for tests. As in the game, they go to the topmost part at a point of the stage. */
import type { DisplayObject } from '#engine/display/DisplayObject';
import { containsPoint, type Point } from '#engine/geometry';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { Mediator } from '#framework/modules/Mediator';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { partsOf } from './partsOf';

/** Returns the middle of a part in coordinates of the stage. */
export function middleOf({ display, width, height }: UIObject): Point {
  const { x, y } = display.localToGlobal(width / 2, height / 2);
  return resizeMgr.stage.globalToLocal(x, y);
}

export const tapAt = ({ x, y }: Point): void => resizeMgr.stage.hitTest(x, y).bubble('tap');

/** Taps the middle of a part. Fails if a player could not do so. */
export function tap(part: UIObject): void {
  const { stage } = resizeMgr;
  const middle = middleOf(part);
  const isSeen = containsPoint(
    { x: 0, y: 0, width: stage.width, height: stage.height },
    middle.x,
    middle.y,
  );
  if (!part.display.stage || !isSeen) {
    throw new Error(`Cannot tap "${part.name}": it is not on the stage`);
  }
  const hit = stage.hitTest(middle.x, middle.y);
  if (!part.display.contains(hit)) {
    throw new Error(`Cannot tap "${part.name}": ${nameOfHit(hit, screenOf(part))} takes the tap`);
  }
  tapAt(middle);
}

/** Returns the path of the part of a screen that a tap has hit. */
export function nameOfHit(hit: DisplayObject | null, screen: UIComponent): string {
  if (!screen.display.contains(hit)) return nameOfScreen(hit);
  const around = [...partsOf(screen)].filter(({ part }) => part.display.contains(hit));
  return `"${around.at(-1)?.path ?? 'the ground'}"`;
}

function nameOfScreen(hit: DisplayObject | null): string {
  for (const [name, id] of Object.entries(ScreenId)) {
    if (facade.getMediatorSync<Mediator>(id)?.view.contains(hit)) return `screen ${name}`;
  }
  return 'a shade or curtain';
}

function screenOf(part: UIObject): UIComponent {
  let screen = part;
  while (screen.parent) screen = screen.parent;
  return screen as UIComponent;
}
