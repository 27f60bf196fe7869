import 'pixi.js/filters';
import { WebGLRenderer } from 'pixi.js';

/** Draws the stage and render textures. It has its canvas once the engine has started. */
export const renderer = new WebGLRenderer<HTMLCanvasElement>();
