import { Ticker } from 'pixi.js';
import { device } from './device';
import type { DisplayObject } from './display/DisplayObject';
import { redrawRenderTextures } from './display/RenderTexture';
import { renderer } from './display/renderer';
import { type ScaleMode, Stage } from './display/Stage';
import { lifecycle } from './lifecycle';
import { drawTexts, setTextSharpness } from './text/TextField';
import { ticker } from './time/ticker';
import { Touches } from './touch/Touches';

/** Maximum number of canvas pixels for one CSS pixel. More would cost speed without a visible difference. */
const MAX_PIXEL_RATIO = 3;
/**
 * Intervals in milliseconds after which unused textures leave the graphics memory, which is small on phones. The
 * decoded picture is kept and uploaded again when needed.
 */
const textureRelease = { gcMaxUnusedTime: 10_000, gcFrequency: 5000 };

/**
 * Starts the engine in the player element of the page and puts the entry object on the stage. The element's `data-`
 * attributes set `content-width`, `content-height`, `scale-mode`, `frame-rate` and `touches`, the number of fingers.
 */
export async function startEngine(
  player: HTMLElement,
  Entry: new () => DisplayObject,
): Promise<Stage> {
  const { contentWidth = 640, contentHeight = 1136, touches = 2, frameRate = 60 } = player.dataset;
  const stage = new Stage();
  stage.setContentSize(Number(contentWidth), Number(contentHeight));
  stage.scaleMode = (player.dataset.scaleMode as ScaleMode | undefined) ?? 'fixedNarrow';
  stage.frameRate = Number(frameRate);

  stage.setWindowSize(player.clientWidth, player.clientHeight);
  const { width, height } = stage;
  // Create the canvas in its final size at once, because browsers are slow to change it.
  const options = { width, height, resolution: resolutionOf(stage), ...textureRelease };
  await renderer.init({ manageImports: false, background: 0x000000, ...options });
  player.append(renderer.canvas);
  Object.assign(player.style, { display: 'grid', placeItems: 'center', overflow: 'hidden' });
  renderer.canvas.style.touchAction = 'none';
  renderer.canvas.addEventListener('webglcontextrestored', recoverPictures);
  new Touches(stage, Number(touches)).watch(renderer.canvas);

  const followWindow = () => {
    if (!isKeyboardOpen(player)) stage.setWindowSize(player.clientWidth, player.clientHeight);
  };
  new ResizeObserver(followWindow).observe(player);
  followWindow();
  lifecycle.watch(document);
  ticker.drawing.add(() => draw(stage));
  followTicker();
  ticker.start();
  stage.addChild(new Entry());
  return stage;
}

/**
 * Runs the clean-up tasks of PixiJS in our own frames. Its own ticker would wake the page a second time in each frame.
 */
function followTicker(): void {
  const { system } = Ticker;
  system.autoStart = false;
  system.stop();
  ticker.drawing.add(() => system.update());
}

/**
 * Restores all pictures after the graphics context was lost. PixiJS uploads textures again by itself, but must forget
 * which ones the old context was using.
 */
function recoverPictures(): void {
  renderer.resetState();
  redrawRenderTextures();
}

/** Returns whether the phone's keyboard is open. It covers half of the window, but the game keeps its size. */
const isKeyboardOpen = (player: HTMLElement): boolean =>
  device.isMobile && player.contains(document.activeElement);

function draw(stage: Stage): void {
  fitCanvas(stage);
  drawTexts();
  renderer.render(stage.node);
}

/** Returns the number of canvas pixels for one pixel of the stage. */
const resolutionOf = ({ scale }: Stage): number =>
  scale * Math.min(devicePixelRatio, MAX_PIXEL_RATIO);

const fitted = { width: 0, height: 0, resolution: 0 };

function fitCanvas(stage: Stage): void {
  const { width, height, scale } = stage;
  const resolution = resolutionOf(stage);
  if (fitted.width === width && fitted.height === height && fitted.resolution === resolution) {
    return;
  }
  Object.assign(fitted, { width, height, resolution });
  renderer.resize(width, height, resolution);
  const { style } = renderer.canvas;
  style.width = `${width * scale}px`;
  style.height = `${height * scale}px`;
  setTextSharpness(resolution);
}
