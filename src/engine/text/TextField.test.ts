import { describe, expect, it } from 'vitest';
import { TextField } from './TextField';

const lineTexts = (field: TextField) =>
  field.lines.map((line) => line.runs.map((run) => run.text).join('|'));

function wrapped(html: string, width: number): TextField {
  const field = new TextField();
  field.size = 20;
  field.wrap = true;
  field.width = width;
  field.setHtmlText(html);
  return field;
}

describe('text fields', () => {
  it('a text field knows its width and height as soon as its text is set', () => {
    const field = new TextField('你好');
    field.size = 20;
    expect([field.textWidth, field.numLines]).toEqual([40, 1]);
    field.text = '你好\n一二三';
    expect([field.textWidth, field.textHeight, field.numLines]).toEqual([60, 48, 2]);
    field.text = '';
    expect([field.textWidth, field.textHeight]).toEqual([0, 0]);
  });

  it.each([
    ['between Chinese characters', '一二三四五', 60, ['一二三', '四五']],
    ['never before a closing punctuation mark', '一二三，四', 60, ['一二', '三，四']],
    ['nor if the mark has another style', '一二<b>，</b>三', 40, ['一二|，', '三']],
    ['between words', 'aaa bbb', 50, ['aaa ', 'bbb']],
    ['inside a word that is longer than a line', 'mmmmmm', 60, ['mmm', 'mmm']],
    ['also inside a part in another style', '一<b>二三四</b>', 60, ['一|二三', '四']],
    ['only at its own line breaks if there is enough room', '一\r\n二', 60, ['一', '二']],
  ])('breaks a text into lines: %s', (_, html, width, lines) => {
    expect(lineTexts(wrapped(html, width))).toEqual(lines);
  });

  it('accepts a number or undefined as HTML text, and can switch from a fixed to an automatic width', () => {
    const field = new TextField('old');
    field.setHtmlText(5);
    expect(field.text).toBe('5');
    field.width = 300;
    field.setAutoSize();
    expect(field.width).toBe(field.textWidth);
    field.setHtmlText(undefined);
    expect([field.text, field.textFlow]).toEqual(['', []]);
  });

  it('finds the link at a point of a text, also in centred text', () => {
    const field = wrapped('一<a href=event:77>二</a>', 100);
    field.textAlign = 'center';
    expect(field.runAt(55, 5)?.target).toBe('77');
    expect(field.runAt(45, 5)?.target).toBeUndefined();
    expect(field.runAt(95, 5)).toBeUndefined();
  });
});
