import type { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { TextField } from '#engine/text/TextField';
import { $DD } from '#tables/DD';
import { AniRender } from '#world/render/AniRender';

const NAME_HEIGHT = 18;

/** Shows all effects in a loop, as large as possible. */
export function showEffects(ground: DisplayObject): void {
  const { width, height } = ground.stage!;
  const keys = Object.keys($DD.ani);
  const columns = Math.ceil(Math.sqrt((keys.length * width) / height));
  const cell = width / columns;
  ground.addChild(new Shape().fillRectangle(0, 0, width, height, 0x49604a));
  keys.forEach((key, index) => {
    const x = (index % columns) * cell;
    const y = Math.floor(index / columns) * cell;
    const name = ground.addChild(new TextField(key));
    name.size = 12;
    Object.assign(name, { x: x + 4, y: y + cell - NAME_HEIGHT });
    const onUpdateFunc = (ani: AniRender) => fitInto(ani, x + 2, y + 2, cell - 4 - NAME_HEIGHT);
    AniRender.getAni(key, { parent: ground, loop: -1, play: true, onUpdateFunc });
  });
}

/** Centres an effect in a square, wherever its anchor is, and scales it down if it is too large. */
function fitInto({ display }: AniRender, left: number, top: number, size: number): void {
  const { x, y, width, height } = display.getBounds();
  const scale = Math.min(1, size / Math.max(width, height));
  display.scaleX = display.scaleY = scale;
  display.x = left + size / 2 - (x + width / 2) * scale;
  display.y = top + size / 2 - (y + height / 2) * scale;
}
