import { afterEach, expect, it } from 'vitest';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Core } from '#framework/core/Core';
import { $DD } from '#tables/DD';
import type { HeroVO } from '#world/HeroVO';
import { AniRender } from '#world/render/AniRender';
import { resMgr } from '#world/render/frames/ResMgr';
import type { Image } from '#world/render/Image';
import '../../../test/field';
import { clearUIAvatar, createUIAvatar, type Showcase } from './createUIAvatar';

const holder = new DisplayObject();
const showcase: Showcase = {};
Core.hero = { gender: 1 } as HeroVO;
Object.assign($DD.Fashion, { 7: { getUrlByLevel: () => 'silk' } });
Object.assign($DD.pst, { silk_1_ui: $DD.pst.NA11_ui });

afterEach(() => clearUIAvatar(showcase));

const worn = () => showcase.unit?.resDict.get('cloth')?.res?.key;

it.each([
  ['an outfit on the hero', 1, '7', 'n/a/silk_1_ui'],
  ['a weapon in the hand of the hero', 2, '0', 'n/a/NA11_ui'],
  ['a figure such as a pet', 3, 'pet_01', 'n/a/pet_01_ui'],
])('shows a preview of %s', (_, kind, key, look) => {
  createUIAvatar(kind, key, [10, 20, 0.5], holder, '', showcase);
  expect(worn()).toBe(look);
  const [{ x, y, scaleX }] = holder.children as [DisplayObject];
  expect([x, y, scaleX]).toEqual([10, 20, 0.5]);
});

it('a new preview of a figure or picture replaces the previous one, and disappears with the screen', () => {
  createUIAvatar(3, 'pet_01', [], holder, '', showcase);
  createUIAvatar(4, 'upgrade', [], holder, '', showcase);
  expect([holder.children.length, AniRender.runningAnis.size]).toEqual([1, 1]);
  createUIAvatar(5, 'sword', [], holder, 'firstcharge', showcase);
  expect([holder.children.length, AniRender.runningAnis.size]).toEqual([1, 0]);
  expect((holder.children[0] as Image).source).toMatch(/p\/firstcharge\/sword.png$/);
  clearUIAvatar(showcase);
  expect(holder.children).toEqual([]);
});

it('frees the pictures of a previewed figure when that figure is removed, not when another one is', () => {
  const sheet = 'n/a/pet_01_ui/a.png';
  const other: Showcase = {};
  resMgr.regRes(sheet, { dispose() {} });
  createUIAvatar(3, 'pet_01', [], holder, '', showcase);
  createUIAvatar(3, 'pet_02', [], holder, '', other);
  clearUIAvatar(other);
  expect(resMgr.getRes(sheet)).toBeDefined();
  clearUIAvatar(showcase);
  expect(resMgr.getRes(sheet)).toBeUndefined();
});
