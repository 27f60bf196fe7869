import { beforeEach, describe, expect, it, vi } from 'vitest';
import { drawFields, drawTexts, TextField } from '../text/TextField';
import { Stage } from './Stage';

const textureOf = (field: TextField) => field.node.texture;
const sourceOf = (field: TextField) => textureOf(field).source;

describe('picture sheets', () => {
  let fields: TextField[];

  beforeEach(() => {
    const stage = new Stage();
    fields = ['云无尘', '青', '山', '长河'].map((text) => stage.addChild(new TextField(text)));
    drawTexts();
  });

  it('paints all texts that appear in the same frame side by side into one shared texture', () => {
    expect(new Set(fields.map(sourceOf)).size).toBe(1);
    const frames = fields.map((field) => textureOf(field).frame);
    for (const frame of frames) {
      expect(frame.right).toBeLessThanOrEqual(sourceOf(fields[0]!).width);
      expect(frame.bottom).toBeLessThanOrEqual(sourceOf(fields[0]!).height);
      expect(frames.filter((other) => other.intersects(frame))).toEqual([frame]);
    }
  });

  it('keeps the pictures of unchanged texts', () => {
    const pictures = fields.map(textureOf);
    fields[1]!.text = '绿';
    drawTexts();
    expect(fields.filter((field, i) => textureOf(field) !== pictures[i])).toEqual([fields[1]]);
  });

  it('releases a shared texture when half of its texts were removed, and repaints the others elsewhere', () => {
    const sheet = sourceOf(fields[0]!);
    const unloaded = vi.fn();
    sheet.on('unload', unloaded);
    for (const field of fields.slice(0, 2)) field.removedFromParent();
    expect([fields[2]!, fields[3]!].map(sourceOf)).toEqual([sheet, sheet]);
    drawTexts();
    expect(fields.map(sourceOf)).not.toContain(sheet);
    expect(textureOf(fields[3]!).width).toBeGreaterThan(60);
    expect(unloaded).toHaveBeenCalledOnce();
  });

  it('uses as many textures as large texts need', () => {
    const high = new TextField('一\n'.repeat(100));
    const wide = new TextField(`${'一'.repeat(30)}\n`.repeat(16));
    drawFields([high, wide]);
    expect(sourceOf(high)).not.toBe(sourceOf(wide));
    expect(textureOf(high).height).toBeGreaterThan(3600);
    expect(textureOf(wide).width).toBeGreaterThan(900);
  });
});
