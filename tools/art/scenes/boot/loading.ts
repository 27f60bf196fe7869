import type { Canvas } from '@napi-rs/canvas';
import { Cell } from '../../common/Cell';
import { type Context, paintCanvas } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { gradient } from '../../common/shapes';
import { FlyingSword } from '../../figures/hero/FlyingSword';
import { HeroBody } from '../../figures/hero/HeroBody';
import { azure, type Build, type Look, man, rose, woman } from '../../figures/hero/Look';
import type { Pose } from '../../figures/hero/pose';
import { View } from '../../figures/View';
import { type Island, paintCliff, paintOverhang, rimOf } from '../../maps/cliffs';
import { paintFlowers, paintMeadow, paintTufts } from '../../maps/ground';
import { pagoda } from '../../maps/props/buildings';
import { BLOSSOM, broadTree, pine } from '../../maps/props/trees';
import { Scenery } from '../../maps/Scenery';
import { type Point, polygon } from '../../maps/shapes';
import { seededRandom } from '../../random';
import { paintLandscape } from '../places/landscape';

const WIDTH = 720;
const HEIGHT = 1280;

/** Pose of a hero on a flying sword, with one arm pointing ahead. */
const flight: Partial<Pose> = {
  rise: 16,
  lean: 0.45,
  twist: 0.1,
  step: 0.55,
  lift: 0.15,
  sway: 0.2,
  drag: 1.9,
  wave: 2,
  hair: 2.4,
  rightHand: [-22, -22, 44],
  leftHand: [13, 52, 69],
};
/** Vertical position of the sword relative to the hero's feet, in pixels. */
const UNDER_FOOT = -6;

/** Paints two heroes on their swords above an island in the evening. */
export function paintLoadingPicture(): Canvas {
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    const landscape = paintLandscape({
      width: WIDTH,
      height: HEIGHT,
      sky: ['#3a6fd6', '#8fc0f6', '#ffe2bd'],
      sun: [0.72, 0.24],
      horizon: 0.46,
      seed: 12,
      middle: (scene) => scene.drawImage(islandWithPagoda(), 0, 0),
    });
    context.drawImage(landscape, 0, 0);
    // Both heroes are so high in the picture that their feet are above the buttons of the start screen.
    paintFlight(context, man, azure, [490, 776], 2.7);
    // She is farther away, but painted after him, so that his trail of light does not cover her.
    paintFlight(context, woman, rose, [232, 742], 2);
    // The dark lower edge is the background of the progress bar.
    context.fillStyle = gradient(
      context,
      [0, HEIGHT * 0.84],
      [0, HEIGHT],
      'rgba(30,44,120,0)',
      'rgba(30,44,120,.6)',
    );
    context.fillRect(0, HEIGHT * 0.84, WIDTH, HEIGHT * 0.16);
  });
}

function islandWithPagoda(): Canvas {
  const random = seededRandom(8);
  const island: Island = { centre: [210, 520], radiusX: 190, radiusY: 76, depth: 210 };
  const scenery = new Scenery(random);
  const [x, y] = island.centre;
  scenery.add(pagoda(), x + 10, y - 8, { size: 0.7 });
  for (const [left, down, tree] of [
    [-110, -18, broadTree(BLOSSOM, 5)],
    [-60, 14, broadTree(BLOSSOM, 15, 0.8)],
    [112, -16, pine(2)],
    [142, 12, broadTree(BLOSSOM, 6, 0.7)],
  ] as const) {
    scenery.add(tree, x + left, y + down, { size: 0.75, shadow: 0.3 });
  }
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    paintCliff(context, random, island);
    context.save();
    polygon(context, ...rimOf(island));
    context.clip();
    paintMeadow(context, random);
    paintTufts(context, random, () => true);
    paintFlowers(context, random, () => true);
    context.restore();
    paintOverhang(context, random, island);
    scenery.paint(context, () => true);
  });
}

function paintFlight(
  context: Context,
  build: Build,
  look: Look,
  [x, y]: Point,
  zoom: number,
): void {
  const cell = new Cell({ side: 90, up: 165, down: 75 }, zoom / 1.5);
  const moment = { action: 'stand', picture: 1, pictures: 9, direction: 1 } as const;
  const colours = { glow: look.glow, trim: look.trim, grip: look.sash[0] };
  const sword = new FlyingSword(new View(1), flight.rise! + UNDER_FOOT, colours);
  const under = cell.paint((own) => {
    sword.paintGlow(own);
    sword.paint(own);
  });
  const hero = new HeroBody(cell, { ...build, stance: flight }, look).paint(moment);
  paintTrail(context, [x, y], zoom, look.glow);
  for (const picture of [under, hero]) {
    context.drawImage(picture, x - cell.foot.x, y - cell.foot.y);
  }
}

/** Paints the trail of light behind a flying sword. */
function paintTrail(context: Context, [x, y]: Point, size: number, colour: string): void {
  const [startX, startY] = [x - 170 * size, y - 52 * size];
  context.save();
  context.globalCompositeOperation = 'lighter';
  for (const [width, opacity] of [
    [17, 0.28],
    [9, 0.4],
    [3, 0.8],
  ] as const) {
    const half = width * size * 0.5;
    context.fillStyle = gradient(
      context,
      [startX, startY],
      [x, y],
      fade(colour, 0),
      fade(mix(colour, '#ffffff', 1 - width / 17), opacity),
    );
    context.beginPath();
    context.moveTo(startX, startY);
    context.quadraticCurveTo(x - 90 * size, y - half, x + 14 * size, y + 4 * size - half);
    context.lineTo(x + 14 * size, y + 4 * size + half);
    context.quadraticCurveTo(x - 90 * size, y + half, startX, startY);
    context.fill();
  }
  context.restore();
}
