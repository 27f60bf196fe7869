import { ResPrefix } from '#framework/util/resourceNames';

/**
 * Pixels in the sheets of units per pixel of the stage. Phones have more, but older ones couldn't hold larger sheets.
 */
export const SHEET_SCALE = 1.25;
/**
 * Pixels in the sheets of effects per pixel of the stage. Lower than for units, because light has no edges that could
 * look blurred.
 */
export const EFFECT_SCALE = 1;

/** Returns the scale of the sheet with this path. */
export const sheetScaleOf = (path: string): number =>
  path.startsWith(ResPrefix.EF) ? EFFECT_SCALE : SHEET_SCALE;
