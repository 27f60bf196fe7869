/** Types of the tabs that show something else than a list of goals. The values appear in messages. */
export const WHEEL = '5';
const EXCHANGE = '49';
/** Types of the tabs whose goals are reached with top-ups. */
export const topUpTabs: readonly string[] = ['1', '2'];
/** Type of the tab whose goals are reached with draws. */
export const DRAWS = '47';

/** States of the screen's layout, in their order. */
const views: readonly string[] = ['tiers', 'exchange', 'wheel'];

/** Returns the index of the layout's state for a type of tab. Unknown types show a list of goals. */
export function viewOf(type: string): number {
  const view = { [EXCHANGE]: 'exchange', [WHEEL]: 'wheel' }[type] ?? 'tiers';
  return views.indexOf(view);
}
