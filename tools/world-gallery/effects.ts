import type { DisplayObject } from '#engine/DisplayObject';
import { Shape } from '#engine/Shape';
import { TextField } from '#engine/TextField';
import { $DD } from '#tables/DD';
import { AniRender } from '#world/render/AniRender';

/** All effects, again and again, as large as there is room. */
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
    name.size = 13;
    Object.assign(name, { x: x + 4, y: y + 2 });
    AniRender.getAni(key, {
      parent: ground,
      x: x + cell / 2,
      y: y + cell / 2,
      loop: -1,
      play: true,
      onUpdateFunc: (ani) => scaleDown(ani, cell),
    });
  });
}

function scaleDown({ display }: AniRender, room: number): void {
  const size = Math.max(display.width, display.height, room);
  display.scaleX = display.scaleY = room / size;
}
