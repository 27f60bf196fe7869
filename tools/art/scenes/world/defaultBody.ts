import type { Canvas } from '@napi-rs/canvas';
import { Cell, SHEET_SCALE } from '../../common/Cell';
import { silhouette } from '../../common/canvas';
import { gradient } from '../../common/shapes';
import { HeroBody } from '../../figures/hero/HeroBody';
import { azure, man } from '../../figures/hero/Look';

/** As much room below the feet as above: the game puts the middle of the picture on the unit's spot. */
const room = { side: 60, up: 150, down: 150 };

/** What stands on the map while the pictures of a unit are still on their way. */
export function paintDefaultBody(): Canvas {
  const cell = new Cell(room, 1 / SHEET_SCALE);
  const body = new HeroBody(cell, man, azure).paint({
    action: 'stand',
    picture: 0,
    pictures: 8,
    direction: 0,
  });
  return silhouette(body, (context) =>
    gradient(
      context,
      [0, cell.foot.y - 130],
      [0, cell.foot.y],
      'rgba(236,244,255,.75)',
      'rgba(150,180,230,.45)',
    ),
  );
}
