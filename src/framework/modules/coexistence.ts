import { ScreenId } from '../core/ScreenId';

/** Screens that no other one closes, and that close none: the main screen, hints, overlays, the alert. */
// biome-ignore format: a list of ids reads best as a block
const ignorekModules = new Set([
  0, 4, 6, 7, 8, 9, 10, 14, 101, 105, 201, 205, 221, 222, 225, 226, 229, 231, 240, 242, 243, 244, 245, 246, 247,
  248, 249, 254, 266, 268, 272, 273, 275, 276, 279, 305, 307, 310, 311, 316, 320, 321, 323, 325, 326, 327, 329,
  330, 332, 333, 334, 335, 337, 338, 339, 341, 342, 344, 345, 347, 348, 349, 350, 351, 352, 353, 357, 358, 359,
  360, 364, 365, 366, 368, 371, 373, 374, 375, 381,
]);

/** Screens that may stand open together. */
const coexistModules: readonly (readonly number[])[] = [
  [ScreenId.RED_ENVELOPE, ScreenId.RED_ENVELOPE_OPENED],
  [ScreenId.RED_ENVELOPE, ScreenId.RED_ENVELOPE_SEND],
  [ScreenId.CHAT, ScreenId.RED_ENVELOPE_OPENED],
  [ScreenId.GOD_BOOK, ScreenId.GOD_BOOK_INFO],
  [ScreenId.VITALITY, ScreenId.VITALITY_REWARD],
  [ScreenId.TIANJI_GE, ScreenId.TIANJIGE_RESULT, ScreenId.TIANJIGE_SUPER_REWARD],
  [ScreenId.ARENA, ScreenId.TREASURE_TARGET, ScreenId.NO_FIGHT, ScreenId.TREASURE_RESULT],
  [ScreenId.FUBEN_MATERIALS, ScreenId.YUANGU_PAIQIAN],
  [ScreenId.MARRIAGE, ScreenId.MARRIAGE_PROPOSAL],
  [ScreenId.FABAO, ScreenId.FAZHEN],
  [ScreenId.IN_PALACE, ScreenId.FUBEN_REWARD],
];

/** Whether a screen stays when another one opens. */
export function staysOpen(shown: number, opened: number): boolean {
  return (
    ignorekModules.has(shown) ||
    ignorekModules.has(opened) ||
    coexistModules.some((group) => group.includes(shown) && group.includes(opened))
  );
}
