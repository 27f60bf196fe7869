/*
 * Sets the engine's bitmaps and tweens against a hand-written loop in plain PixiJS, both with
 * equal pictures on random straight ways. Each version becomes a frame function with its renderer,
 * and `compare` runs the two in turn. Importing `measure` also replaces `Date.now`, so the plain
 * loop follows that clock instead of real time.
 */
import { Container, Texture as PixiTexture, Sprite, WebGLRenderer } from 'pixi.js';
import { Bitmap } from '#engine/display/Bitmap';
import { createCanvas } from '#engine/display/canvas';
import type { DisplayObject } from '#engine/display/DisplayObject';
import { renderer } from '#engine/display/renderer';
import { Texture } from '#engine/display/Texture';
import { getTween, removeTweens } from '#engine/time/Tween';
import { ticker } from '#engine/time/ticker';
import { compare, type Side } from './measure';

const COUNT = 1000;
const DURATION = 5000;

/** Measures 1,000 sprites that tweens move to and fro. */
export async function sprites(main: DisplayObject): Promise<number> {
  const texture = Texture.from(picture());
  const bitmaps = Array.from({ length: COUNT }, () => main.addChild(new Bitmap(texture)));
  for (const bitmap of bitmaps) {
    const [start, end] = journey();
    Object.assign(bitmap, start);
    getTween(bitmap, { loop: true }).to(end, DURATION).to(start, DURATION);
  }
  const ratio = compare({ frame: () => ticker.step(), renderer }, await plain());
  // Looping tweens have no end of their own and would outlive this benchmark.
  bitmaps.forEach(removeTweens);
  main.removeChildren();
  return ratio;
}

async function plain(): Promise<Side> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: 640, height: 1136, resolution: 0.25 });
  const stage = new Container();
  const texture = PixiTexture.from(picture());
  const moves = Array.from({ length: COUNT }, () => {
    const [start, end] = journey();
    return { sprite: stage.addChild(new Sprite(texture)), start, end };
  });
  const began = Date.now();
  const frame = () => {
    // Runs from 0 to 2 within ten seconds, and its second half leads back. After 7,500 ms, `lap`
    // is 1.5 and `share` is 0.5, halfway home.
    const lap = ((Date.now() - began) / DURATION) % 2;
    const share = lap < 1 ? lap : 2 - lap;
    for (const { sprite, start, end } of moves) {
      sprite.x = start.x + (end.x - start.x) * share;
      sprite.y = start.y + (end.y - start.y) * share;
    }
    renderer.render(stage);
  };
  return { frame, renderer };
}

/**
 * Leaves room for the 16 pixels of the picture, so that no sprite of the plain version leaves its
 * 640 × 1136 area.
 */
const spot = () => ({ x: Math.random() * 600, y: Math.random() * 1100 });
const journey = () => [spot(), spot()] as const;

function picture(): HTMLCanvasElement {
  const canvas = createCanvas(16, 16);
  canvas.getContext('2d')!.fillRect(2, 2, 12, 12);
  return canvas;
}
