import { expect, it } from 'vitest';
import { List } from '#engine/ui/List';
import type { UIObject } from '#engine/ui/UIObject';
import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { Mediator } from '#framework/modules/Mediator';
import { hideAlert } from '#ui/alert/alert';
import { badgeManage } from '#ui/badges/BadgeManage';
import { getBadgeDic } from '#ui/badges/badges';
import { tap } from '../finger';
import { bed } from '../gameBed';
import { partsOf } from '../partsOf';

type Event = keyof typeof ScreenId;

const MOST_CLAIMS = 30;

/**
 * Days of the server on which each event has its icon. `SEVEN_LOGIN` ends when its last gift is claimed.
 * `GIFT_ACTIVITY` and `UP_RANK` also run later, but then their icons appear only after a restart of the game.
 */
const calendar: readonly (readonly [Event, first: number, last: number])[] = [
  ['SEVEN_LOGIN', 1, 7],
  ['SEVEN_DAY_TARGET', 1, 15],
  ['SEVEN_ACTIVITY', 1, 7],
  ['ALL_ACTIVITY', 1, 15],
  ['GIFT_ACTIVITY', 6, 7],
  ['LUN_XUN', 12, 14],
  ['GROUP_PURCHASE', 7, 9],
  ['CHECKER_BOARD', 10, 12],
  ['UP_RANK', 8, 11],
];
const events = [...new Set(calendar.map(([event]) => event))];
const eventsOn = (day: number): Event[] =>
  events.filter((event) =>
    calendar.some(([name, first, last]) => name === event && first <= day && day <= last),
  );

const hasIcon = (event: Event): boolean => {
  const { bar } = facade.getMediatorSync<Mediator<any>>(ScreenId.ACTIVITY) as any;
  return bar.find(ScreenId[event]).button.visible;
};
const isDue = (event: Event): boolean =>
  getBadgeDic(ScreenId[event])?.some((id) => badgeManage.getBadgeUpdate(id)!.isDue()) ?? false;

/** Returns the visible lists on an event's screen that have no rows. */
const emptyLists = (event: Event): string[] =>
  [...partsOf(bed.skinOf(ScreenId[event]))].flatMap(({ part, path }) =>
    part instanceof List && part.display.isShown && part.count === 0 ? [`${event}: ${path}`] : [],
  );
/** Returns the buttons of an event's screen that have a red dot, including the one that turns the lucky wheel. */
const claims = (event: Event) =>
  [...partsOf(bed.skinOf(ScreenId[event]))]
    .map(({ part }) => part)
    .filter(({ name, display }) => display.isShown && ['btnGet', 'btnSpin'].includes(name))
    .filter((part) => (part as any).redPointIcon?.parent);

const tabsOf = (event: Event): List<any> | undefined => {
  const { m_tabList, m_tab } = bed.skinOf(ScreenId[event]);
  return m_tabList ?? m_tab;
};

/**
 * Taps a part of a screen as soon as nothing covers it. Monsters on the field may kill the hero, which opens a question
 * above the screen.
 */
async function tapUncovered(part: UIObject): Promise<void> {
  for (let attempts = 10; attempts > 0; attempts--) {
    try {
      return tap(part);
    } catch (error) {
      if (attempts === 1) throw error;
      hideAlert();
      await bed.live(500, 50);
    }
  }
}

async function choose(list: List<any>, index: number): Promise<void> {
  list.scrollTo(index);
  await bed.live(100, 50);
  await tapUncovered(list.itemAt(index)!);
  await bed.live(500, 50);
}

async function claimAll(event: Event): Promise<void> {
  await bed.live(100, 50);
  for (let left = MOST_CLAIMS; left > 0; left--) {
    const [button] = claims(event);
    if (!button) return;
    await tapUncovered(button);
    await bed.live(300, 50);
    toggle(ScreenId.GET_REWARDS, -1);
    await bed.live(400, 50);
  }
}

/** Claims everything with a red dot on each tab of an event's screen. */
async function visit(event: Event): Promise<string[]> {
  const found: string[] = [];
  bed.open(ScreenId[event]);
  await bed.watch(() => bed.isOpen(ScreenId[event]));
  await bed.live(500, 50);
  if (event === 'SEVEN_ACTIVITY') {
    const { m_raceList } = bed.skinOf(ScreenId[event]);
    await choose(m_raceList, bed.server!.game.clock.day - 1);
  }
  for (let tab = 0; tab < Math.max(1, tabsOf(event)?.count ?? 0); tab++) {
    const tabs = tabsOf(event);
    if (tabs) await choose(tabs, tab);
    if (!bed.isOpen(ScreenId[event])) return [...found, `${event}: tab ${tab} closes it`];
    found.push(...emptyLists(event).map((list) => `${list} on tab ${tab}`));
    await claimAll(event);
    const { m_list } = bed.skinOf(ScreenId[event]);
    if (m_list instanceof List) {
      m_list.scrollTo(m_list.count - 1);
      await claimAll(event);
    }
  }
  if (isDue(event)) found.push(`${event} still has a dot`);
  toggle(ScreenId[event], -1);
  return found;
}

it('shows the right events on each day, and removes their red dots when the player has claimed all rewards', async () => {
  await bed.enterAsNewPlayer();
  await bed.live(3000);
  bed.type('@ stage 90');
  bed.type('@ task 400');
  const found: string[] = [];
  for (let day = 1; day <= 15; day++) {
    bed.type(`@ day ${day}`);
    await bed.live(15_000, 100);
    bed.type('@ reach');
    await bed.live(2000, 100);
    const icons = events.filter(hasIcon);
    const told = [`icons ${icons}`].filter(() => String(icons) !== String(eventsOn(day)));
    for (const event of icons) {
      // Without diamonds, the player is not asked to buy anything.
      bed.type('@ take 10101 999999');
      told.push(...(await visit(event)));
    }
    found.push(...told.map((each) => `day ${day}: ${each}`));
  }
  expect(found).toEqual([]);
}, 300_000);
