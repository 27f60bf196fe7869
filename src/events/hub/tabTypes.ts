/** What the server calls the tabs that are more than goals with a gift. */
export const WHEEL = '5';
const EXCHANGE = '49';
/** Their goals are reached with top-ups. */
export const topUpTabs: readonly string[] = ['1', '2'];
/** Its goals are reached with draws. */
export const DRAWS = '47';

/** The pages of the hub, in their order. */
const views: readonly string[] = ['tiers', 'exchange', 'wheel'];

/** Tabs of a kind that this client doesn't know yet are goals, too. */
export function viewOf(type: string): number {
  const view = { [EXCHANGE]: 'exchange', [WHEEL]: 'wheel' }[type] ?? 'tiers';
  return views.indexOf(view);
}
