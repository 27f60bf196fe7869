import { expect, it } from 'vitest';
import { pack } from './pack';

it('places all pictures inside the packed sheet without overlaps', () => {
  const sizes = Array.from({ length: 60 }, (_, index) => ({
    width: 5 + ((index * 37) % 50),
    height: 5 + ((index * 53) % 80),
  }));
  const { width, height, places } = pack(sizes, 2);
  const taken = new Set<string>();
  for (const [index, { x, y }] of places.entries()) {
    for (let across = 0; across < sizes[index]!.width; across++) {
      for (let down = 0; down < sizes[index]!.height; down++) {
        taken.add(`${x + across},${y + down}`);
      }
    }
    expect(x + sizes[index]!.width).toBeLessThanOrEqual(width);
    expect(y + sizes[index]!.height).toBeLessThanOrEqual(height);
  }
  const area = sizes.reduce((sum, size) => sum + size.width * size.height, 0);
  expect(taken.size).toBe(area);
  expect(width * height).toBeLessThan(area * 1.4);
});
