import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { $DD } from '#tables/DD';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { createHero } from '../../../test/field';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { heroFigure } from './figures';

Global.initTick();
beforeEach(() => {
  useSteppedClock();
  createHero();
  Core.hero!.name = '花知意';
});

function keysOf(name?: string, level = 0): (string | undefined)[] {
  const look = { gender: 1, clothesIllusion: 1, clothesIllusionLevel: level };
  const unit = heroFigure(look, name);
  const keys = (['cloth', 'weapon'] as const).map((kind) => unit.resDict.get(kind)?.res?.key);
  unit.recycle();
  return keys;
}

afterEach(() => void vi.useRealTimers());

it('shows the heroes in a group in different poses, and each portrait in the same pose as its hero', () => {
  const robe = `${$DD.Fashion[1]!.url}_1`;
  const stances = [...'甲乙丙丁'].map((name) => {
    const [cloth, weapon] = keysOf(name);
    const stance = cloth!.replace(`n/a/${robe}`, '').replace('_ui', '');
    expect(weapon).toBe(`n/w/NA11${stance}_ui`);
    expect(getRoleHeadUrl(1, 1, name, 1)).toBe(`f/${robe}${stance}.png`);
    return stance;
  });
  expect(new Set(stances).size).toBeGreaterThan(1);
});

it("shows the player's own hero, and all heroes in advanced outfits, in the same pose on every screen", () => {
  expect(keysOf('花知意')).toEqual(keysOf());
  expect(keysOf('甲', 3)).toEqual(keysOf(undefined, 3));
});

it('hides a weapon until the body has loaded', () => {
  const unit = heroFigure({ gender: 1 });
  const [cloth, weapon] = (['cloth', 'weapon'] as const).map((kind) => unit.resDict.get(kind)!);
  unit.addToContainer(new DisplayObject());
  vi.spyOn(cloth!, 'draw').mockReturnValue(true);
  stepFrame();
  expect(weapon!.visible).toBe(false);
  cloth!.isComing = false;
  stepFrame();
  expect(weapon!.visible).toBe(true);
  unit.recycle();
});
