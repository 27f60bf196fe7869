import type { DisplayFilter } from '#engine/filters';

const LUMINANCE = [0.3086, 0.6094, 0.082, 0, 0];
const OPAQUE = [0, 0, 0, 1, 0];

/** The filters that all locked and disabled controls share. */
export const FilterUtils = {
  gray: [{ matrix: [...LUMINANCE, ...LUMINANCE, ...LUMINANCE, ...OPAQUE] }],
  dark: [
    {
      // biome-ignore format: rows of a matrix
      matrix: [
        0.5, 0, 0, 0, 6.75,
        0, 0.5, 0, 0, 6.75,
        0, 0, 0.5, 0, 6.75,
        ...OPAQUE,
      ],
    },
  ],
  blur: [{ blurX: 5, blurY: 5 }],
} as const satisfies Record<string, readonly DisplayFilter[]>;
