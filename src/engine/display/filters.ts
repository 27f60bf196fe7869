import { BlurFilter, ColorMatrixFilter, type Filter } from 'pixi.js';

/**
 * Changes colours. For each output channel (red, green, blue, alpha), `matrix` contains the factors of the four input
 * channels, and a number from 0 to 255 that is added.
 */
export interface ColorMatrix {
  readonly matrix: readonly number[];
}

interface Blur {
  readonly blurX: number;
  readonly blurY: number;
}

export type DisplayFilter = ColorMatrix | Blur;

const LUMINANCE = [0.3086, 0.6094, 0.082, 0, 0];

/** Removes the colours from locked and disabled buttons and other controls. */
export const greyFilter: ColorMatrix = {
  matrix: [...LUMINANCE, ...LUMINANCE, ...LUMINANCE, 0, 0, 0, 1, 0],
};

/** Takes most of the colours from things that the player lacks, but leaves enough to tell them apart. */
export const fadedFilter: ColorMatrix = {
  matrix: [0.5, 0.32, 0.05, 0, 0, 0.16, 0.66, 0.05, 0, 0, 0.16, 0.32, 0.39, 0, 0, 0, 0, 0, 1, 0],
};

/** Brightens a picture without hiding its contents. */
export const whiteFilter: ColorMatrix = {
  matrix: [1.2, 0, 0, 0, 50, 0, 1.2, 0, 0, 50, 0, 0, 1.2, 0, 50, 0, 0, 0, 1, 0],
};

const made = new WeakMap<DisplayFilter, Filter>();

/**
 * Returns the PixiJS filters that correspond to the engine's own. Each is created once. Without a page, as in unit
 * tests, the list is empty.
 */
export function pixiFilters(filters: readonly DisplayFilter[]): Filter[] {
  if (typeof document === 'undefined') return [];
  return filters.map((filter) => {
    const known = made.get(filter) ?? createFilter(filter);
    made.set(filter, known);
    return known;
  });
}

/** Creates a filter with the same resolution as the display object that it is applied to. */
function createFilter(filter: DisplayFilter): Filter {
  if ('blurX' in filter) {
    return new BlurFilter({
      strengthX: filter.blurX,
      strengthY: filter.blurY,
      resolution: 'inherit',
    });
  }
  const colors = new ColorMatrixFilter({ resolution: 'inherit' });
  colors.matrix = filter.matrix.map((factor, index) =>
    index % 5 === 4 ? factor / 255 : factor,
  ) as ColorMatrixFilter['matrix'];
  return colors;
}
