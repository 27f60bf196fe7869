/*
 * Draws combat numbers in picture fonts. The overview scene gives each sample text a coloured row
 * of its own, while writeNumber builds a single number and leaves its position and parent to the
 * caller.
 */
import type { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { component } from '#engine/ui/layout';
import { make } from '#engine/ui/make';
import type { UIObject } from '#engine/ui/UIObject';
import { bright } from '#layouts/lib';

/**
 * A name added here also needs a sample text, as the record below demands every key.
 */
type ArtFont = 'normal' | 'normal_m' | 'normal_pet' | 'baoji' | 'heal' | 'miss' | Status;
type Status = 'zhongdu' | 'liuxue' | 'shaozhuo';

/** Example text for each font. The letters "a", "r" and "m" are drawn as whole words. */
const samples: Record<ArtFont, string> = {
  normal: 'a-1234567890',
  normal_m: 'a-1234567890',
  normal_pet: 'a-1234567890',
  baoji: 'a-1234567890',
  heal: 'a+1234567890',
  zhongdu: 'a-1234567890',
  liuxue: 'a-1234567890',
  shaozhuo: 'a-1234567890',
  miss: 'rm',
};

/** Shows the fonts of combat numbers on the colours of the maps. */
export function showNumbers(ground: DisplayObject): void {
  const { width, height } = ground.stage!;
  const texts = Object.entries(samples) as [ArtFont, string][];
  const row = height / texts.length;
  // With nine samples on a stage 900 high a row is 100: index 3 starts at 300, takes the first
  // colour again and has its number at 330.
  texts.forEach(([font, text], index) => {
    const colour = [0x8fae7c, 0xe0c691, 0x49604a][index % 3]!;
    ground.addChild(new Shape().fillRectangle(0, index * row, width, row, colour));
    const number = writeNumber(font, text);
    number.x = 20;
    number.y = (index + 0.3) * row;
    ground.addChild(number.display);
  });
}

/**
 * The font is addressed within libbasic, so that package must have been added before.
 */
export function writeNumber(font: ArtFont, text: string): UIObject {
  const layout = component({ w: 600, h: 60 })({
    text: bright(text, { font: `ui://libbasic/${font}` }),
  });
  return make(layout);
}
