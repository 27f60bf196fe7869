/** Sheets of units and effects have so many pixels for one of the stage, because phones do. */
export const SHEET_SCALE = 1.5;
