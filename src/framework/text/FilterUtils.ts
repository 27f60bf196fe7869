/** Five factors for each output channel, red, green, blue, alpha: those of the four channels, and a number of 0 to 255 to add. */
export interface ColorMatrixFilter {
  readonly matrix: readonly number[];
}

export interface BlurFilter {
  readonly blurX: number;
  readonly blurY: number;
}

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
} as const satisfies Record<string, readonly (ColorMatrixFilter | BlurFilter)[]>;
