import { type DisplayFilter, greyFilter } from '#engine/display/filters';

/** Filters that change the look of display objects. Locked and disabled controls are `gray`. */
export const FilterUtils = {
  gray: [greyFilter],
  dark: [
    {
      // biome-ignore format: rows of a matrix
      matrix: [
        0.5, 0, 0, 0, 6.75,
        0, 0.5, 0, 0, 6.75,
        0, 0, 0.5, 0, 6.75,
        0, 0, 0, 1, 0,
      ],
    },
  ],
  blur: [{ blurX: 5, blurY: 5 }],
} as const satisfies Record<string, readonly DisplayFilter[]>;
