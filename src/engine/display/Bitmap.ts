import { NineSliceSprite, Texture as PixiTexture, TilingSprite } from 'pixi.js';
import type { Rectangle } from '../geometry';
import { DisplayObject } from './DisplayObject';
import { Quad } from './Quad';
import type { Texture, TextureUser } from './Texture';

/**
 * Shows a texture in its own size, stretched to `width` and `height` (with edges that keep their size, if it has a
 * `scale9Grid`), or repeated as tiles.
 */
export class Bitmap extends DisplayObject implements TextureUser {
  declare readonly node: Quad;
  userIndex = 0;

  private readonly area: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  private shown: Texture | null = null;
  private fixedWidth: number | undefined;
  private fixedHeight: number | undefined;
  private repeats = false;
  /** PixiJS sprite that draws the texture if it is tiled, or stretched between edges that keep their size. */
  private pattern: NineSliceSprite | TilingSprite | undefined;

  constructor(texture: Texture | null = null) {
    super(new Quad());
    this.texture = texture;
  }

  get texture(): Texture | null {
    return this.shown;
  }
  set texture(value: Texture | null) {
    if (value === this.shown) return;
    this.shown?.unuse(this);
    this.shown = value;
    value?.use(this);
    this.textureChanged();
  }

  /** Width at which the picture is shown. By default this is its own width, which `undefined` restores. */
  override get width(): number {
    return this.fixedWidth ?? this.shown?.width ?? 0;
  }
  override set width(value: number | undefined) {
    if (value === this.fixedWidth) return;
    this.fixedWidth = value;
    this.fit();
  }

  override get height(): number {
    return this.fixedHeight ?? this.shown?.height ?? 0;
  }
  override set height(value: number | undefined) {
    if (value === this.fixedHeight) return;
    this.fixedHeight = value;
    this.fit();
  }

  /** Whether the area is filled with copies of the picture instead of stretching it. */
  get tiled(): boolean {
    return this.repeats;
  }
  set tiled(value: boolean) {
    if (value === this.repeats) return;
    this.repeats = value;
    this.textureChanged();
  }

  textureChanged(): void {
    const pixels = this.shown?.pixels ?? PixiTexture.EMPTY;
    this.changePattern(pixels);
    this.node.texture = this.pattern ? PixiTexture.EMPTY : pixels;
    this.fit();
  }

  protected override ownArea(): Readonly<Rectangle> | null {
    return this.shown?.pixels ? this.area : null;
  }

  private changePattern(pixels: PixiTexture): void {
    this.pattern?.destroy();
    this.pattern = this.makePattern(pixels);
    if (this.pattern) this.node.addChild(this.pattern);
  }

  private makePattern(texture: PixiTexture): NineSliceSprite | TilingSprite | undefined {
    if (texture === PixiTexture.EMPTY) return undefined;
    if (this.repeats) return new TilingSprite({ texture });
    const grid = this.shown?.scale9Grid;
    // If the stretched middle part covers the whole picture, there are no edges to preserve.
    if (!grid || (grid.width === texture.width && grid.height === texture.height)) return undefined;
    return new NineSliceSprite({
      texture,
      leftWidth: grid.x,
      topHeight: grid.y,
      rightWidth: texture.width - grid.x - grid.width,
      bottomHeight: texture.height - grid.y - grid.height,
    });
  }

  /** Stretches the drawing to the bitmap's width and height. The picture's anchor moves in proportion. */
  private fit(): void {
    const { area, shown, width, height } = this;
    const margin = shown?.margin ?? 0;
    area.x = shown?.anchorX ? (-shown.anchorX * width) / shown.width : 0;
    area.y = shown?.anchorY ? (-shown.anchorY * height) / shown.height : 0;
    area.width = width;
    area.height = height;
    this.node.place(area.x - margin, area.y - margin, width + 2 * margin, height + 2 * margin);
    this.pattern?.position.set(area.x - margin, area.y - margin);
    this.pattern?.setSize(width + 2 * margin, height + 2 * margin);
  }
}
