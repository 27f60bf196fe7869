/*
 * Turns the list of openings into rows of the table FunctionOpen, once a check has passed that
 * throws before any row is added. The check and the rows share flies, so the features compared for
 * a clash are exactly those whose rows get Appear.FLY.
 */
import { ScreenId } from '#framework/core/ScreenId';
import { UnlockRule } from '#tables/screens/UnlockRule';
import { type Opening, openings, placeOf } from './openings';
import type { NewRow } from './Rows';
import type { World } from './World';

const Locked = { HIDDEN: 1, SHOWN: 2 };
const Appear = { AT_ONCE: 1, FLY: 2 };

/** Features that are announced by a figure instead of an icon. */
export const figures: Partial<Record<number, string>> = { [ScreenId.PET]: 'pet_01' };

export function addOpenings(world: World): void {
  checkOrder(openings);
  for (const opening of openings) world.add('FunctionOpen', rowOf(opening));
}

/**
 * Throws if a feature is unlocked before the one above it in the list, or if two features would be announced at the
 * same time.
 */
export function checkOrder(openings: readonly Opening[]): void {
  // The slice drops the first entry, so index points at the entry before opening. Equal places
  // pass, as with the sales at stage 68.
  openings.slice(1).forEach((opening, index) => {
    const before = openings[index]!;
    if (placeOf(opening) < placeOf(before))
      throw new Error(`${opening.name} opens before ${before.name}, and has to stand before it.`);
  });
  const flying = openings.filter(flies);
  // Neighbours are enough here, because the loop above has shown that places never fall, so equal
  // places stand side by side.
  flying.slice(1).forEach((opening, index) => {
    const before = flying[index]!;
    if (placeOf(opening) === placeOf(before))
      throw new Error(`${before.name} and ${opening.name} would fly in at once.`);
  });
}

const flies = ({ icon, opens }: Opening): boolean => icon !== undefined && !(opens![0] in figures);

function rowOf(opening: Opening): NewRow<'FunctionOpen'> {
  const { id, name, opens = [], part, icon, waitsForData, isAnnounced } = opening;
  // Tab 0 is a real tab, so the test below is for undefined: a tab of 0 gives the key "0".
  const [screen, tab] = opens;
  return {
    id,
    name,
    ...ruleOf(opening),
    functionId: part ?? (tab === undefined ? [screen!] : [screen!, String(tab)]),
    panelId: opens as readonly number[],
    close: isAnnounced ? Locked.SHOWN : Locked.HIDDEN,
    appearType: flies(opening) ? Appear.FLY : Appear.AT_ONCE,
    btnIcon: icon ?? '',
    hotLoading: waitsForData ?? false,
  };
}

/**
 * The first condition that is set wins, and zero counts as not set. Give an entry one condition
 * only: with both a stage and a breakthrough, this rule takes the stage but placeOf takes the
 * breakthrough.
 */
function ruleOf({ task, stage, level, breakthrough }: Opening) {
  if (task) return { limit: UnlockRule.MAIN_TASK, value: task };
  if (stage) return { limit: UnlockRule.STAGE, value: stage };
  if (level) return { limit: UnlockRule.LEVEL, value: level };
  return { limit: UnlockRule.BREAKTHROUGH, value: breakthrough! };
}
