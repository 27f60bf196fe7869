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
  it('knows its size as soon as its text is set', () => {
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
    ['never before a closing mark', '一二三，四', 60, ['一二', '三，四']],
    ['nor when it has another style', '一二<b>，</b>三', 40, ['一二|，', '三']],
    ['between words', 'aaa bbb', 50, ['aaa ', 'bbb']],
    ['inside a word that fits on no line', 'mmmmmm', 60, ['mmm', 'mmm']],
    ['where a style changes', '一<b>二三四</b>', 60, ['一|二三', '四']],
    ['at written line ends only, when there is room', '一\r\n二', 60, ['一', '二']],
  ])('breaks the lines of a text %s', (_, html, width, lines) => {
    expect(lineTexts(wrapped(html, width))).toEqual(lines);
  });

  it('accepts a number or nothing as HTML, and can drop a fixed width', () => {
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
