/*
 * Collects labels under a key that describes their look, and draws one text field per key into a
 * shared texture. Adding a label only sets a flag; the next tick of the timer packs all texts
 * afresh and hands every label its region. Until then a new label has no texture.
 */
import { DisplayObject } from '#engine/display/DisplayObject';
import { RenderTexture } from '#engine/display/RenderTexture';
import { TextureRegion } from '#engine/display/TextureRegion';
import { timerUtil } from '#framework/clock/timerUtil';
import { MaxRectsBinPack } from './MaxRectsBinPack';
import type { VavezLabel } from './VavezLabel';

/**
 * Pixels added to the measured size of each text, because letters extend beyond it. `GAP` of them keep neighbours
 * apart.
 */
const MARGIN = 10;
const GAP = 5;

/**
 * An entry in the map has at least one label, because `removeChild` deletes it with its last one;
 * `place` relies on that.
 */
interface Entry {
  labels: VavezLabel[];
  region?: TextureRegion;
}

/** A texture that contains the texts of many labels. Labels that look the same share one drawing. */
export class DSpriteSheet {
  private readonly textMap = new Map<string, Entry>();
  private readonly pack: MaxRectsBinPack;
  private readonly container = new DisplayObject();
  private spriteTexture: RenderTexture | undefined;
  private needRender = false;

  constructor(
    private readonly maxSize = 2048,
    private readonly updateTime = 20,
  ) {
    this.pack = new MaxRectsBinPack(maxSize, maxSize);
    timerUtil.add(updateTime, this.render, this);
  }

  addChild(label: VavezLabel): void {
    const { key } = label;
    if (!key) return;
    const entry = this.textMap.get(key);
    if (entry) entry.labels.push(label);
    else this.textMap.set(key, { labels: [label] });
    // Needed even if the text is already drawn, because only `place` gives the label its region.
    this.refresh();
  }

  /**
   * After a change, `label.key` is already the new key, so `onChange` passes the old one.
   */
  removeChild(label: VavezLabel, key = label.key): void {
    const entry = this.textMap.get(key);
    if (!entry) return;
    entry.labels = entry.labels.filter((other) => other !== label);
    label.texture = null;
    if (entry.labels.length > 0) return;
    entry.region?.dispose();
    this.textMap.delete(key);
  }

  /** Updates a label after its text or style has changed. */
  onChange(oldKey: string, label: VavezLabel): void {
    // A label off the stage is not registered; it joins with its current key once it is added to
    // the stage.
    if (!label.stage || label.key === oldKey) return;
    this.removeChild(label, oldKey);
    this.addChild(label);
  }

  refresh(): void {
    this.needRender = true;
  }

  render(): void {
    if (!this.needRender) return;
    // Cleared first, so a sheet that overflows throws once per refresh, not at every tick.
    this.needRender = false;
    this.spriteTexture ??= new RenderTexture(this.maxSize, this.maxSize);
    this.pack.init(this.maxSize, this.maxSize);
    this.container.removeChildren();
    for (const entry of this.textMap.values()) this.place(entry);
    this.spriteTexture.draw(this.container);
    for (const { labels } of this.textMap.values()) for (const label of labels) label.onRender();
  }

  dispose(): void {
    timerUtil.remove(this.updateTime, this.render, this);
    this.container.removeChildren();
    this.spriteTexture?.dispose();
  }

  /**
   * A text field of 100 × 20 takes a cell of 110 × 30 and yields a region of 105 × 30.
   */
  private place(entry: Entry): void {
    const { textField } = entry.labels[0]!;
    const cell = this.pack.insert(textField.width + MARGIN, textField.height + MARGIN);
    if (cell.width === 0) {
      throw new Error(`DSpriteSheet的尺寸${this.maxSize}溢出，请新建一个DSpriteSheet对象`);
    }
    textField.x = cell.x;
    textField.y = cell.y;
    this.container.addChild(textField);
    const region = new TextureRegion({ ...cell, width: cell.width - GAP }, this.spriteTexture);
    for (const label of entry.labels) label.texture = region;
    // The labels have the new region by now, so none still uses the old one.
    entry.region?.dispose();
    entry.region = region;
  }
}
