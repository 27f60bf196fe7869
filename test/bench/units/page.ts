import { Container, Texture as PixiTexture, Sprite, WebGLRenderer } from 'pixi.js';
import { createCanvas } from '#engine/display/canvas';
import { DisplayObject } from '#engine/display/DisplayObject';
import { renderer } from '#engine/display/renderer';
import { startEngine } from '#engine/startEngine';
import { ticker } from '#engine/time/ticker';
import { Global } from '#framework/clock/Global';
import { singleton } from '#framework/core/singleton';
import type { PlayerDTO } from '#framework/net/messages.generated';
import { loadGameFiles } from '#tools/loadGameFiles';
import { gameEngine } from '#world/render/view/GameEngine';
import { ElementEditer } from '#world/units/ElementEditer';
import { FightController } from '#world/units/FightController';
import type { Side } from '../engine/measure';

const COUNT = 200;
/** Number of sprites that show one unit: body, weapon, shadow, name, and two parts of the health bar */
const SPRITES = 6;
const WIDTH = 640;
const HEIGHT = 1136;
/** Pixels that a unit walks in 800 milliseconds. */
const SPEED = 256;

const spot = () => ({ x: Math.random() * WIDTH, y: Math.random() * HEIGHT });

/** Creates the game's version of the scene: players with names, health bars and weapons, who walk to and fro. */
async function crowd(): Promise<Side> {
  const players = Array.from({ length: COUNT }, (_, index) => ({
    id: index + 1,
    name: `玩家${index}`,
    gender: index % 2,
    pos: { x: 5, y: 5 },
    curHp: 1,
    maxHp: 1,
  }));
  singleton(ElementEditer).createPlayerDto(players as PlayerDTO[]);
  const units = [...singleton(FightController).unitDict.values()];
  for (const unit of units) Object.assign(unit, spot());
  const walk = () => {
    for (const unit of units) {
      if (unit.moving) continue;
      const { x, y } = spot();
      unit.moveTo(x, y);
    }
  };
  const hasAllPictures = () => units.every((unit) => unit.moving && unit.getBodyTexture());
  while (!hasAllPictures()) {
    walk();
    await new Promise(requestAnimationFrame);
  }
  const frame = () => {
    walk();
    ticker.step();
  };
  return { frame, renderer };
}

/**
 * Creates the version in plain PixiJS: as many sprites, which move and are then sorted. One sprite of each unit has its
 * own texture, like a name.
 */
async function plain(): Promise<Side> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: WIDTH, height: HEIGHT, resolution: 0.25 });
  const stage = new Container({ sortableChildren: true });
  const sheet = PixiTexture.from(picture());
  const moves = Array.from({ length: COUNT * SPRITES }, (_, index) => {
    const isName = index % SPRITES === 0;
    const sprite = stage.addChild(new Sprite(isName ? PixiTexture.from(picture()) : sheet));
    return { sprite, from: spot(), to: spot(), began: Date.now(), time: 0 };
  });
  const frame = () => {
    const now = Date.now();
    for (const move of moves) {
      const { sprite, from, to } = move;
      const share = Math.min(1, (now - move.began) / move.time);
      sprite.x = from.x + (to.x - from.x) * share;
      sprite.y = from.y + (to.y - from.y) * share;
      sprite.zIndex = sprite.y;
      if (share < 1) continue;
      const next = spot();
      const way = Math.hypot(next.x - to.x, 2 * (next.y - to.y));
      Object.assign(move, { from: to, to: next, began: now, time: (way / SPEED) * 800 });
    }
    renderer.render(stage);
  };
  return { frame, renderer };
}

function picture(): HTMLCanvasElement {
  const canvas = createCanvas(60, 120);
  canvas.getContext('2d')!.fillRect(2, 2, 56, 116);
  return canvas;
}

await loadGameFiles();
const stage = await startEngine(document.querySelector<HTMLElement>('#player')!, DisplayObject);
Global.initTick();
gameEngine.init(stage);
Object.assign(window, {
  async measure() {
    const sides = [await crowd(), await plain()] as const;
    // Imported last, because the module replaces the clock, which the loading pictures need.
    const { compare } = await import('../engine/measure');
    return { walking: compare(...sides) };
  },
});
