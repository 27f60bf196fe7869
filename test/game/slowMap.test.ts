/*
 * Holds back the message that opens the first map, announces an event's data meanwhile, and checks
 * that the event's icon still appears afterwards. The message goes out when the test calls
 * `openMap`; until then the server and the page keep running without it.
 */
import { expect, it, vi } from 'vitest';
import { Events } from '#framework/core/Events';
import { dispatch, facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Player } from '#server/rules/Player';
import type { ActivityMediator } from '#ui/main/ActivityMediator';
import { eventData } from '#ui/main/eventIcons';
import { bed } from '../gameBed';

const EVENT = ScreenId.SEVEN_LOGIN;
const UNLOCKED_BY = 3010;
const OPEN_MAP = 1201;

it('shows the icon of an event whose data arrived while the first map was still loading', async () => {
  let openMap: (() => void) | undefined;
  vi.spyOn(Player.prototype, 'push').mockImplementation(function (this: Player, ...message) {
    const { session } = this;
    // Sending later through the session itself goes around the replaced `push`, which would hold
    // the message back again.
    if (session && message[0] === OPEN_MAP) openMap = () => session.push(...message);
    else session?.push(...message);
  });
  await bed.start();
  bed.startWholeServer();
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  // Registers the event's screen and data, because the feature of this event has not been loaded yet.
  facade.registerInlineMediator('SevenLoginMediator', EVENT);
  eventData.set(EVENT, () => true);
  bed.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await bed.until(() => openMap);
  bed.type(`@ task ${UNLOCKED_BY}`);
  dispatch(Events.SEVEN_LOGIN_CHANGED);
  // Ten seconds pass without loading files, and `settle` then finishes the loading, so the screen
  // had its chance to open too early.
  bed.pass(10_000);
  await bed.settle();
  expect(bed.isOpen(ScreenId.ACTIVITY)).toBe(false);
  openMap!();
  await bed.until(() => bed.isOpen(ScreenId.ACTIVITY));
  const { m_list } = facade.getMediatorSync<ActivityMediator>(ScreenId.ACTIVITY)!.skin;
  await bed.until(() => m_list.display.children.some(({ visible }) => visible));
});
