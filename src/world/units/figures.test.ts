import { beforeEach, expect, it } from 'vitest';
import { Core } from '#framework/core/Core';
import { $DD } from '#tables/DD';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { createHero } from '../../../test/field';
import { heroFigure } from './figures';

beforeEach(() => {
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

it('among others somebody stands in a way of its own, and its portrait is as its figure', () => {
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

it("the player's own hero and grand looks are everywhere the same", () => {
  expect(keysOf('花知意')).toEqual(keysOf());
  expect(keysOf('甲', 3)).toEqual(keysOf(undefined, 3));
});
