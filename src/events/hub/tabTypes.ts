/** Types of the tabs that show something else than a list of goals. The values appear in messages. */
export const WHEEL = '5';
const EXCHANGE = '49';
/** Types of the tabs whose goals are reached with top-ups. */
export const topUpTabs: readonly string[] = ['1', '2'];
/** Type of the tab whose goals are reached with draws. */
export const DRAWS = '47';

/** Names of the screen's views: a list of goals, exchanges, or the lucky wheel. The layout has the same order. */
const views: readonly string[] = ['tiers', 'exchange', 'wheel'];

/** Returns the index of the screen's view for a type of tab. Unknown types show a list of goals. */
export function viewOf(type: string): number {
  const view = { [EXCHANGE]: 'exchange', [WHEEL]: 'wheel' }[type] ?? 'tiers';
  return views.indexOf(view);
}
