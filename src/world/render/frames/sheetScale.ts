import { ResPrefix } from '#framework/util/resourceNames';

/** Sheets of units have so many pixels for one of the stage. Phones have more, but older ones could not hold them all. */
export const SHEET_SCALE = 1.25;
/** Light has no edges that could look blurred. */
export const EFFECT_SCALE = 1;

/** By the path of a sheet. */
export const sheetScaleOf = (path: string): number =>
  path.startsWith(ResPrefix.EF) ? EFFECT_SCALE : SHEET_SCALE;
