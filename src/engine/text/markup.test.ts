/*
 * Checks how marked-up text is split into styled runs, and that escaping keeps typed text literal.
 * Sample strings go through the parser, each run is reduced to a pair of its text and style, and
 * the pairs are compared with a handwritten list. The cases share no state, so their order does
 * not matter.
 */
import { describe, expect, it } from 'vitest';
import { escapeMarkup, parseMarkup } from './markup';

/** Returns the runs of a text as pairs of text and style. */
const runs = (text: string) => parseMarkup(text).map((run) => [run.text, run.style]);

describe('text markup', () => {
  // A row holds the case name for "%s", the input and the expected pairs. Rejected tags come back
  // as text and join the run before them, so a row of unknown tags expects a single pair.
  it.each([
    ['plain text', 'a', [['a', {}]]],
    [
      'a colour with missing leading zeros',
      '[color=#96ff]a[/color]b',
      [
        ['a', { color: 0x0096ff }],
        ['b', {}],
      ],
    ],
    ['a font tag without quotes', '<font color=#ff0000>a</font>', [['a', { color: 0xff0000 }]]],
    ['a font tag with blanks', "<font color = '#ffc53a'>a</font>", [['a', { color: 0xffc53a }]]],
    [
      'a closing tag without its slash',
      '[color=#d22020]a[color]b',
      [
        ['a', { color: 0xd22020 }],
        ['b', {}],
      ],
    ],
    [
      'a link around a name in square brackets',
      '<a href=event:10201>[u][color=#ff]&#91;sword][/color][/u]</a>!',
      [
        ['[sword]', { target: '10201', underline: true, color: 0xff }],
        ['!', {}],
      ],
    ],
    [
      'tags that overlap',
      '[b]a[i]b[/b]c[/i]',
      [
        ['a', { bold: true }],
        ['b', { bold: true, italic: true }],
        ['c', { italic: true }],
      ],
    ],
    [
      'a picture, a size and a line break',
      '[img]ui://mainui/0105[/img][size=30]a[/size]<br>b',
      [
        ['', { image: 'ui://mainui/0105' }],
        ['a', { size: 30 }],
        ['\nb', {}],
      ],
    ],
    ['unknown tags, as text', '[金币]<span>[x=1]&foo;', [['[金币]<span>[x=1]&foo;', {}]]],
    [
      'names of built-in properties such as "constructor"',
      '&#ab;&constructor;[constructor]<constructor>',
      [['&#ab;&constructor;[constructor]<constructor>', {}]],
    ],
    ['an invalid colour', '[color=red]a[/color]', [['a', {}]]],
  ])('splits marked-up text into styled parts: %s', (_, text, expected) => {
    expect(runs(text)).toEqual(expected);
  });

  it('shows an escaped text as it was typed', () => {
    const typed = '[img]http://a/b.png[/img]<a href=event:1>&lt;[color=#f]';
    // The typed "&lt;" is escaped to "&amp;lt;" and read back as "&" followed by plain "lt;".
    // Restored characters keep the bold style, so all of them form one run.
    expect(runs(`[b]${escapeMarkup(typed)}[/b]`)).toEqual([[typed, { bold: true }]]);
  });
});
