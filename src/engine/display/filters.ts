import { BlurFilter, ColorMatrixFilter, type Filter } from 'pixi.js';

/** Five factors for each output channel, red, green, blue, alpha: those of the four channels, and a number of 0 to 255 to add. */
export interface ColorMatrix {
  readonly matrix: readonly number[];
}

interface Blur {
  readonly blurX: number;
  readonly blurY: number;
}

export type DisplayFilter = ColorMatrix | Blur;

const LUMINANCE = [0.3086, 0.6094, 0.082, 0, 0];

/** Makes whatever is locked or disabled grey. */
export const greyFilter: ColorMatrix = {
  matrix: [...LUMINANCE, ...LUMINANCE, ...LUMINANCE, 0, 0, 0, 1, 0],
};

/** Lights a picture up, so that one still sees what it is. */
export const whiteFilter: ColorMatrix = {
  matrix: [1.2, 0, 0, 0, 50, 0, 1.2, 0, 0, 50, 0, 0, 1.2, 0, 50, 0, 0, 0, 1, 0],
};

const made = new WeakMap<DisplayFilter, Filter>();

/** The PixiJS filters for ours, each made once; none where nothing is drawn. */
export function pixiFilters(filters: readonly DisplayFilter[]): Filter[] {
  if (typeof document === 'undefined') return [];
  return filters.map((filter) => {
    const known = made.get(filter) ?? make(filter);
    made.set(filter, known);
    return known;
  });
}

/** As sharp as what they are put on. */
function make(filter: DisplayFilter): Filter {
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
