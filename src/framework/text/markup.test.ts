/*
 * Compares the output of the markup, HTML and colour helpers with literal texts and numbers. The
 * functions are pure, so the tests need no setup and can run in any order.
 */
import { expect, it } from 'vitest';
import { getColorString, getColorValue, getColorValueByIndex } from './colours';
import { clearHtml, createColorHtml, escapeHTML, unescapeHTML } from './html';
import { UBB } from './UBB';

it.each([
  [UBB.color('a', 0x0096ff), '[color=#96ff]a[/color]'],
  [UBB.color(UBB.bold('a'), '#ff0000'), '[color=#ff0000][b]a[/b][/color]'],
  [UBB.vqimg(69), '[url=69]蓂[/url]'],
  [UBB.link('go'), '[url=link_href]go[/url]'],
  [createColorHtml('a', 'ff0000'), "<font color='#ff0000'>a</font>"],
  [createColorHtml('a', 0x00ff00), "<font color='#00ff00'>a</font>"],
  [clearHtml("<b>x <font color='#1'>y</font></b> 1 < 2"), 'x y 1 < 2'],
  [unescapeHTML('&amp;lt;&nbsp;&#x000A;'), '&lt; \n'],
])('adds or removes formatting tags in a text: %s', (result, expected) => {
  expect(result).toBe(expected);
});

it('unescaping an escaped HTML text restores the original', () => {
  // The text already contains an entity. Its "&" is escaped too, otherwise unescaping would turn
  // it into "<".
  const text = `<a href="x" title='&lt;'>&</a>`;
  // The "&" is missing from this pattern because the entities themselves begin with it.
  expect(escapeHTML(text)).not.toMatch(/[<>"']/);
  expect(unescapeHTML(escapeHTML(text))).toBe(text);
});

it('converts colours to texts and back', () => {
  expect(getColorString(0x0096ff)).toBe('#0096ff');
  // Capital digits are accepted, but "#96ff" has only four digits and gives 0.
  expect([getColorValue('#3AE911'), getColorValue('#96ff')]).toEqual([0x3ae911, 0]);
});

// 5 is an index into the rarity colours, while 255 is beyond the last index, 7, and therefore
// returned as a colour itself.
it.each([
  [5, 0xff9000],
  ['#010203', 0x010203],
  [255, 255],
])('returns the colour for an item rarity or a colour value: %s', (rarity, colour) => {
  expect(getColorValueByIndex(rarity)).toBe(colour);
});
