import { expect, it } from 'vitest';
import { menu } from '#tools/art/icons/menu';
import * as icons from './menuIcons';

it('finds a painted icon for each entry of the menus', () => {
  expect(Object.keys(icons).sort()).toEqual(
    Object.keys(menu)
      .map((name) => `m_${name}`)
      .sort(),
  );
});
