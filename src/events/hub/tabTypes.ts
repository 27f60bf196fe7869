/** Types of the tabs that are not simple lists of goals, as used in messages. */
export const WHEEL = '5';
const EXCHANGE = '49';
/** Types of the tabs whose goals are reached with top-ups. */
export const topUpTabs: readonly string[] = ['1', '2'];
/** Type of the tab whose goals are reached with draws. */
export const DRAWS = '47';

/** Pages of the screen's layout, in their order. */
const views: readonly string[] = ['tiers', 'exchange', 'wheel'];

/** Returns the page for a type of tab. Unknown types are lists of goals. */
export function viewOf(type: string): number {
  const view = { [EXCHANGE]: 'exchange', [WHEEL]: 'wheel' }[type] ?? 'tiers';
  return views.indexOf(view);
}
