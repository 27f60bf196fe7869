import { describe, expect, it, vi } from 'vitest';
import { Stage } from '../display/Stage';
import { Texture } from '../display/Texture';
import { resources } from '../files/resources';
import type { SpriteSheet } from '../files/SpriteSheet';
import { drawFields } from '../text/TextField';
import { artFont, component, type TextProps, textStyle } from './layout';
import { make } from './make';
import { packages } from './packages';
import { titleFont } from './titleFont';
import { UITextField } from './UITextField';
import { ui } from './ui';

const text = textStyle({ size: 20 });
const fieldOf = (props: TextProps & { w?: number; h?: number }, content: string) =>
  make(component({ w: 200, h: 100 })({ m_text: text(content, { x: 0, y: 0, ...props }) })).m_text;

describe('a text field', () => {
  it.each<[string, TextProps & { w?: number }, string, object]>([
    ['as wide as its letters', {}, '云无尘', { width: 60, textWidth: 60, numLines: 1 }],
    ['smaller if it is too wide', { w: 30 }, '云无尘', { width: 30, textHeight: 12 }],
    ['wrapped', { w: 40, wrap: true }, '云无尘', { width: 40, numLines: 2, textHeight: 48 }],
    ['with tags of a player, as text', {}, '[b]云', { textWidth: expect.toSatisfy((n) => n > 40) }],
    ['with tags of the game, applied', { markup: true }, '[b]云[/b]', { textWidth: 20 }],
  ])('calculates the size of a text field and its text: %s', (_, props, content, expected) => {
    expect(fieldOf(props, content)).toMatchObject({ text: content, ...expected });
  });

  it('centres a text vertically in its line if it was drawn smaller to fit the width', () => {
    const field = fieldOf({ w: 30 }, '云无尘');
    field.x = 50;
    expect([field.y, field.display.x, field.display.y]).toEqual([0, 50, 6]);
  });

  it('receives taps in its whole area, also where there is no text', () => {
    const field = fieldOf({ w: 100, h: 80 }, '云');
    field.settleLayout();
    expect(field.display.hitTest(90, 70)).toBe(field.display);
  });

  it('reports the tapped link of a text', () => {
    const field = fieldOf({ markup: true }, '去<a href=event:5:setTab>商店</a>');
    const followed = vi.fn();
    field.on('link', ({ data }) => followed(data.target));
    for (const stageX of [10, 30]) field.display.bubble('tap', { stageX, stageY: 10 });
    expect(followed.mock.calls).toEqual([['5:setTab']]);
  });

  it('draws a text again if its picture was released while the text was invisible', () => {
    const { display } = fieldOf({}, '云无尘');
    drawFields([display]);
    display.node.texture.source.unload();
    expect(display.node.texture.width).toBe(1);
    drawFields([display]);
    expect(display.node.texture.width).toBeGreaterThan(60);
  });

  it('releases the picture of a text when the text field is disposed, even if code still refers to the field', () => {
    const field = fieldOf({}, '云无尘');
    const { display } = field;
    drawFields([display]);
    expect(display.node.texture.width).toBeGreaterThan(60);
    field.dispose();
    expect(display.node.texture.width).toBe(1);
  });
});

it('draws each character of a picture font as an image, and downloads the font again after a failure', async () => {
  const glyphs: Record<string, Texture> = {};
  for (const [letter, width] of [
    ['-', 10],
    ['1', 20],
  ] as const) {
    glyphs[letter] = Object.defineProperties(new Texture(), {
      width: { value: width },
      height: { value: 30 },
    });
  }
  const sheet = { getTexture: (letter: string) => glyphs[letter] } as SpriteSheet;
  const load = vi.fn(async () => sheet).mockRejectedValueOnce(new Error('lost'));
  resources.setProcessor('font', { load, remove() {} });
  packages.provide('numbers', { red: artFont('font/red.json') });
  ui.addPackage('numbers');

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const field = new UITextField();
  new Stage().addChild(field.display);
  field.updateFont('ui://numbers/red');
  field.text = '-11';
  await new Promise(setImmediate);
  expect(field.width).toBe(0);
  // The download has failed, and is repeated after five seconds.
  vi.advanceTimersByTime(5000);
  vi.useRealTimers();
  await new Promise(setImmediate);
  expect([field.width, field.textWidth, field.textHeight]).toEqual([50, 50, 30]);
  field.text = '1?';
  expect([field.width, field.height]).toEqual([20, 30]);
});

it('switches titles to the title font once it is loaded, except titles with characters missing in that font', async () => {
  vi.stubGlobal(
    'FontFace',
    class {
      load = async () => this;
    },
  );
  vi.stubGlobal('document', { fonts: { add() {} } });
  const fontsOf = (fields: UITextField[]) =>
    fields.map(({ display }) => display.textFlow[0]!.style.font);
  const early = ['背包', '背囊'].map((words) => fieldOf({ brush: true }, words));
  expect(fontsOf(early)).toEqual([undefined, undefined]);
  await titleFont.use({ letters: '包背', font: '' });
  vi.unstubAllGlobals();
  const late = fieldOf({ brush: true }, '背\n包');
  expect(fontsOf([...early, late])).toEqual(['Titles', undefined, 'Titles']);
});
