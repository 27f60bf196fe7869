import type { Canvas } from '@napi-rs/canvas';
import { Cell, SHEET_SCALE } from '../common/Cell';
import { paintCanvas } from '../common/canvas';
import { Beast } from '../figures/beast/Beast';
import { fox } from '../figures/beast/fox';
import type { Figure } from '../figures/Figure';
import { HeroBody } from '../figures/hero/HeroBody';
import { azure, man, rose, woman } from '../figures/hero/Look';
import type { Direction } from '../figures/View';

const WIDTH = 290;
const HEIGHT = 438;

const hero = { side: 60, up: 140, down: 20 };
const animal = { side: 80, up: 110, down: 40 };

/** One line for everybody who speaks in a dialogue: `p/dialogue/NAME.png`. The hero stands at the left. */
export const speakers: Readonly<Record<string, () => Canvas>> = {
  male: () => paintSpeaker(new HeroBody(cell(hero, 4.2), man, azure), 1, 132),
  female: () => paintSpeaker(new HeroBody(cell(hero, 4.2), woman, rose), 1, 124),
  pet_01: () => paintSpeaker(new Beast(cell(animal, 3.3), fox), 0, 124),
};

const cell = (room: typeof hero, zoom: number) => new Cell(room, zoom / SHEET_SCALE);

/** As much of the figure as fits below a line this high above its feet. */
function paintSpeaker(figure: Figure, direction: Direction, top: number): Canvas {
  const { foot, scale } = figure.cell;
  const picture = figure.paint({ action: 'stand', picture: 0, pictures: 9, direction })!;
  return paintCanvas(WIDTH, HEIGHT, (context) =>
    context.drawImage(picture, WIDTH / 2 - foot.x, top * scale - foot.y),
  );
}
