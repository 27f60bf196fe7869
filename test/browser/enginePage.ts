/** A scene with an example of everything that the engine draws, for `engine.browser.ts`. */
import { Bitmap } from '#engine/display/Bitmap';
import { createCanvas } from '#engine/display/canvas';
import { DisplayObject } from '#engine/display/DisplayObject';
import { drawDisplay } from '#engine/display/QuadTransform';
import { RenderTexture } from '#engine/display/RenderTexture';
import { Shape } from '#engine/display/Shape';
import { Texture } from '#engine/display/Texture';
import { TextureRegion } from '#engine/display/TextureRegion';
import type { GameEvent } from '#engine/EventDispatcher';
import { startEngine } from '#engine/startEngine';
import { TextField } from '#engine/text/TextField';
import { TextInput } from '#engine/text/TextInput';

/** Returns a texture with nine squares in different colours. */
function ninePatches(size = 20): Texture {
  const colors = ['red', 'lime', 'blue', 'cyan', 'magenta', 'yellow', 'white', 'gray', 'orange'];
  const canvas = createCanvas(3 * size, 3 * size);
  const pen = canvas.getContext('2d')!;
  colors.forEach((color, index) => {
    pen.fillStyle = color;
    // With `size` 20, index 5 (yellow) falls into column 2 of row 1, so its square starts at (40,
    // 20).
    pen.fillRect((index % 3) * size, Math.floor(index / 3) * size, size, size);
  });
  return Texture.from(canvas);
}

const patches = ninePatches();
/**
 * Separate from `patches` although it looks the same, because `showStretched` sets a grid on the
 * texture itself, which every bitmap of that texture shares.
 */
const other = ninePatches();
const sheet = ninePatches();
const input = new TextInput();
const log: string[] = [];

class Main extends DisplayObject {
  constructor() {
    super();
    // `show` reads `this.stage`, so the scene is built when the object arrives on the stage and
    // not in the constructor.
    this.on('addedToStage', this.show, this);
  }

  private show(): void {
    // An empty bitmap that is drawn in one batch with the others.
    this.put(0, 0, new Bitmap());
    this.put(600, 20, new Bitmap(new TextureRegion({ x: 0, y: 0, width: 20, height: 20 }, sheet)));
    this.put(20, 20, new Bitmap(patches));
    const large = this.put(20, 700, new Bitmap(ninePatches(300)));
    // The texture is 900 pixels wide and high, so this shows it at a fifteenth of its size.
    large.width = large.height = 60;
    this.showStretched();
    this.showCut();
    this.showMany();
    this.showText();
    this.stage!.on('tap', ({ target }: GameEvent) => log.push((target as DisplayObject).name));
  }

  private showStretched(): void {
    // The grid is the middle square. In the 200 × 100 frame the corners keep their 20 pixels,
    // which leaves 160 × 60 for the middle.
    other.scale9Grid = { x: 20, y: 20, width: 20, height: 20 };
    const frame = new Bitmap(other);
    frame.width = 200;
    frame.height = 100;
    this.put(100, 20, frame);
    const tiles = new Bitmap(patches);
    tiles.tiled = true;
    // Twice the texture's 60 pixels, so the pattern appears two times in each direction.
    tiles.width = 120;
    tiles.height = 120;
    this.put(320, 20, tiles);
    const region = new TextureRegion({ x: 20, y: 20, width: 20, height: 20 }, patches);
    // Half of the region's 20 pixels, so the square is scaled and turned around its middle.
    region.anchorX = region.anchorY = 10;
    const turned = this.put(520, 80, new Bitmap(region));
    turned.scaleX = turned.scaleY = 3;
    turned.rotation = 45;
  }

  private showCut(): void {
    const list = this.put(20, 200, new DisplayObject());
    for (let row = 0; row < 5; row++) list.addChild(new Bitmap(patches)).y = row * 60;
    // The rows start at 0, 60, 120 and so on. The cut from 40 to 100 leaves the lowest third of
    // the first row and the upper two thirds of the second.
    list.clipRect = { x: 0, y: 40, width: 40, height: 60 };
    const masked = this.put(100, 200, new Bitmap(patches));
    masked.mask = { x: 0, y: 0, width: 40, height: 60 };
    // The tip of the sector is at the middle of the 60 × 60 bitmap that it masks, which is put at
    // (200, 200).
    const pie = this.put(230, 230, new Shape().fillSector(0, 0, 30, 0, 90, 0xffffff));
    this.put(200, 200, new Bitmap(patches)).mask = pie;
    const drawn = new RenderTexture(60, 60);
    drawn.draw(new Bitmap(patches));
    this.put(300, 200, new Bitmap(drawn));
    const at = (x: number, y: number) => ({ x, y });
    // The four points form a square that stands on a corner, 120 pixels wide and high. The parent
    // object moves it to (400, 200).
    const warped = drawDisplay(new Bitmap(patches), at(60, 0), at(120, 60), at(0, 60), at(60, 120));
    this.put(400, 200, new DisplayObject()).addChild(warped);
  }

  /** Shows as many pictures as a graphics card can draw at once. */
  private showMany(): void {
    // Each bitmap gets a texture of its own, since bitmaps with a common texture would not fill
    // the card's limit. They are 60 wide but only 20 apart, so they overlap.
    for (let i = 0; i < 32; i++) this.put(i * 20, 600, new Bitmap(ninePatches()));
  }

  private showText(): void {
    const text = new TextField();
    text.size = 30;
    text.wrap = true;
    text.width = 600;
    text.textAlign = 'center';
    text.setStyle({ stroke: 4, strokeColor: 0x224466 });
    text.setHtmlText(
      '清风徐来，水波不兴。<font color=#ffcc00>举酒属客</font>，[u]诵明月之诗[/u]。Hello (gjpq) 123',
    );
    this.put(20, 320, text);
    input.prompt = '请输入';
    input.width = 300;
    input.maxLength = 6;
    input.name = 'input';
    for (const type of ['focus', 'change', 'blur']) {
      // Reads the text at the moment of the event. The entries share `log` with the names of
      // tapped objects, so the order of both can be checked.
      input.on(type, () => log.push(`${type} ${input.text}`));
    }
    this.put(20, 500, input);
  }

  private put<T extends DisplayObject>(x: number, y: number, object: T): T {
    object.x = x;
    object.y = y;
    // Later objects lie above earlier ones, so the order of the calls matters where pictures
    // overlap.
    return this.addChild(object);
  }
}

await startEngine(document.querySelector<HTMLElement>('#player')!, Main);
// Set only after the engine has started, so a page that has these globals is ready.
Object.assign(window, { log, patches, sheet, TextField });
